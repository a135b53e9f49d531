using Marrowbloom.Game.Board.Elements.Wires;

namespace Marrowbloom.Game.Board.Elements;

/// <summary>Where a hit on a cell comes from.</summary>
/// <param name="HitsBeside">It cracks what lies beside the cell too.</param>
/// <param name="FromMove">It belongs to what a move clears. Blasts and the hammer strike directly, which scores more.</param>
/// <param name="Wires">The wires that it wears down.</param>
internal readonly record struct Hit(bool HitsBeside, bool FromMove, WireReach Wires)
{
    /// <summary>A cell of the tapped group, or the one on which the group leaves a power.</summary>
    public static readonly Hit Group = new(true, true, WireReach.All);

    /// <summary>A cell beside a cleared one, or one whose piece the move sets off.</summary>
    public static readonly Hit Move = new(false, true, WireReach.None);

    /// <summary>A cell that is struck by itself or as part of an area.</summary>
    public static readonly Hit Direct = new(false, false, WireReach.All);

    /// <summary>A cell in the way of something that flies along its column.</summary>
    public static readonly Hit Column = new(false, false, WireReach.Column);

    /// <summary>A cell in the way of something that flies along its row.</summary>
    public static readonly Hit Row = new(false, false, WireReach.Row);
}
