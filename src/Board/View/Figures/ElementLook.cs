using System.Numerics;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.View.Figures;

/// <summary>
/// What is seen and heard of an element; most need no figure of their own. A "?" in the name of a picture or an effect
/// stands for the number of the element's colour.
/// </summary>
/// <param name="Pictures">With one layer left, with two, and so on; the last is for all others.</param>
internal sealed record ElementLook(params IReadOnlyList<string> Pictures)
{
    /// <summary>Where one that is no piece is drawn.</summary>
    public FigureLayer Layer { get; init; } = FigureLayer.Covers;

    /// <summary>The piece below a cover is seen, a little smaller; else it is hidden.</summary>
    public bool ShowsPiece { get; init; }

    public Idle Idle { get; init; }

    /// <summary>The middle of its <see cref="Element.Number"/>, in cells from its own.</summary>
    public Vector2 NumberAt { get; init; }

    public string? HitEffect { get; init; }

    /// <summary>For a hit that leaves no layer, one layer, and so on; the last is for all others.</summary>
    public IReadOnlyList<string> HitSounds { get; init; } = [];

    public string? ActEffect { get; init; }

    public string? ActSound { get; init; }

    public string? LeaveEffect { get; init; }

    public string? LeaveSound { get; init; }

    /// <summary>What flies to its goal, if not its own picture.</summary>
    public string? FlightPicture { get; init; }

    public string? FlightSound { get; init; }

    /// <summary>It hops with joy before it flies to its goal, slowly and large.</summary>
    public bool IsPrecious { get; init; }

    /// <summary>How many of one sound are heard in a move; none: one until the board has settled.</summary>
    public int? MostHeard { get; init; }

    /// <summary>Names that end in 1, 2 and so on.</summary>
    public static string[] Numbered(string stem, int count) =>
        [.. Enumerable.Range(1, count).Select(number => $"{stem}{number}")];
}
