namespace Marrowbloom.Game.Board.Elements;

/// <summary>Where a hit on a cell comes from.</summary>
/// <param name="HitsBeside">It cracks what lies beside the cell too.</param>
/// <param name="FromMove">It belongs to what a move clears; blasts and the hammer strike harder and score more.</param>
/// <param name="FromGroup">It belongs to a cleared group or to the powers that replace one.</param>
/// <param name="FromHammer">The hammer also reaches the cell below a piece that would shield it.</param>
internal readonly record struct Hit(bool HitsBeside, bool FromMove, bool FromGroup, bool FromHammer)
{
    /// <summary>A cell of the tapped group, or the one on which the group leaves a power.</summary>
    public static readonly Hit Group = new(true, true, true, false);

    /// <summary>A cell beside a cleared one, or a power that a move sets off.</summary>
    public static readonly Hit Beside = new(false, true, false, false);

    /// <summary>A cell that two combined powers reach together.</summary>
    public static readonly Hit Combination = new(false, true, true, false);

    /// <summary>A cell in the way of a blast.</summary>
    public static readonly Hit Blast = default;

    public static readonly Hit Hammer = new(false, false, false, true);
}
