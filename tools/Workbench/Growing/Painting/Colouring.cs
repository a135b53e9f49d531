using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Growing.Design;

namespace Marrowbloom.Workbench.Growing.Painting;

/// <summary>
/// The colours in which a picture shows where nothing else stands. Its figure has some that are nowhere else. One that
/// is woven, of two colours in pairs, has no area so large that the marks of coming powers would cover it.
/// </summary>
internal sealed class Colouring
{
    public static readonly string[] All = ["blue", "orange", "purple", "yellow", "green", "red"];

    // how many stay for what is around a figure
    private const int Grounds = 2;

    private readonly Outline _outline;
    private readonly string[] _ground;

    /// <param name="outline">The picture.</param>
    /// <param name="inPlay">The colours of its board.</param>
    /// <param name="isDrawn">A theme's picture has all of its colours on its own level only.</param>
    public Colouring(Outline outline, string[] inPlay, bool isDrawn)
    {
        _outline = outline;
        string[] absent = isDrawn ? [] : [.. All.Except(inPlay)];
        Figure = [.. outline.Pieces.Select(piece => (piece.Cell, Canvas.WordOf(piece.Letter)))
            .Concat(outline.Figure.Select(cell => (cell, outline.Threads[Weave(cell)])))
            .Where(piece => !absent.Contains(piece.Item2))];
        _ground = IsWoven ? [.. outline.Threads[Grounds..].Except(absent)] : [.. inPlay.Except(outline.Pieces
            .GroupBy(piece => Canvas.WordOf(piece.Letter)).OrderByDescending(pieces => pieces.Count())
            .Select(pieces => pieces.Key).Where(inPlay.Contains).Take(inPlay.Length - Grounds))];
    }

    /// <summary>The cells that the picture gives a colour or a power.</summary>
    public IReadOnlyList<(CellPlace Cell, string Word)> Figure { get; }

    private bool IsWoven => _outline.Figure.Count > 0;

    /// <summary>The colours that a picture asks for, the most important first.</summary>
    public static IEnumerable<string> Of(Outline outline) => (outline.Figure.Count > 0 ? outline.Threads : [])
        .Concat(outline.Pieces.Select(piece => Canvas.WordOf(piece.Letter))).Intersect(All);

    /// <summary>The colour of a cell around the figure.</summary>
    public string Around(CellPlace cell, RandomStream lot) =>
        IsWoven ? _ground[Weave(cell) % _ground.Length] : lot.Pick(_ground);

    // from the middle out, so that both sides are alike
    private int Weave(CellPlace cell) =>
        ((Math.Abs(2 * cell.Column + 1 - _outline.Columns) / 2 + 1) / 2 + cell.Row) % 2;
}
