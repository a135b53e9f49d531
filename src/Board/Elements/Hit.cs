namespace Marrowbloom.Board.Elements;

/// <summary>Where a hit on a cell comes from.</summary>
/// <param name="HitsBeside">It cracks what lies beside the cell too.</param>
/// <param name="FromMove">It belongs to what a move clears. Blasts and the hammer strike directly, which scores more.</param>
/// <param name="WearsWires">It wears down all wires around the cell.</param>
internal readonly record struct Hit(bool HitsBeside, bool FromMove, bool WearsWires)
{
    /// <summary>A cell of the tapped group, or the one on which the group leaves a power.</summary>
    public static readonly Hit Group = new(true, true, true);

    /// <summary>A cell beside a cleared one, or one whose piece the move sets off.</summary>
    public static readonly Hit Move = new(false, true, false);

    /// <summary>A cell that is struck by itself or as part of an area.</summary>
    public static readonly Hit Direct = new(false, false, true);

    /// <summary>A cell in the way of something that flies along its row or column.</summary>
    public static readonly Hit Passing = new(false, false, false);
}
