using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements;

/// <summary>One hit on a cell.</summary>
/// <param name="Source">Where it comes from.</param>
/// <param name="Colour">The colour of the group; none for all other hits.</param>
internal readonly record struct Hit(HitSource Source, PieceColour Colour = PieceColour.None)
{
    public static readonly Hit Power = new(HitSource.Power);
    public static readonly Hit Line = new(HitSource.Line);
    public static readonly Hit Area = new(HitSource.Area);

    /// <summary>The cell that was struck, as an element is told.</summary>
    public BlockManager Cell { get; init; } = null!;

    /// <summary>It belongs to what a move clears. Jelly and covers score less for it than for a blast.</summary>
    public bool FromMove { get; init; } =
        Source is HitSource.Group or HitSource.Beside or HitSource.Power or HitSource.Rocket;

    /// <summary>It strikes the cell itself and comes from no group.</summary>
    public bool IsDirect => Source is not (HitSource.Group or HitSource.Beside);

    /// <summary>It wears down all wires around the cell; lines hit only those that they cross.</summary>
    public bool WearsWires =>
        Source == HitSource.Group || (!FromMove && Source is not (HitSource.Line or HitSource.PanelRocket));

    public bool IsAmong(Hits hits, PieceColour own) => (hits & Source switch
    {
        HitSource.Group => Hits.Member,
        HitSource.Beside => Colour == own ? Hits.AnyGroup | Hits.OwnColour : Hits.AnyGroup,
        HitSource.Power => Hits.Rainbow,
        HitSource.Line or HitSource.Area => Hits.Blast,
        HitSource.Wave => Hits.Wave,
        HitSource.Hammer => Hits.Hammer,
        HitSource.PanelRocket => Hits.PanelRocket,
        HitSource.Burst => Hits.Burst,
        _ => Hits.Rocket,
    }) != 0;
}
