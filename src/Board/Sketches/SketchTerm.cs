using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Sketches;

/// <summary>
/// What a word of a sketch stands for: the codes that it has, and the element with the words that follow it.
/// </summary>
internal sealed record SketchTerm(int? Cell = null, int? Piece = null, int? Drop = null)
{
    public Form? Form { get; init; }

    public IReadOnlyList<string> Words { get; init; } = [];
}
