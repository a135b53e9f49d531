using SkiaSharp;

namespace Marrowbloom.ContentBuilder.Typeface;

/// <summary>
/// A character as centre lines: x from the left end of its strokes, y downwards from the top of the capitals.
/// </summary>
internal sealed record Letter(int Code, int Advance, int Room, IReadOnlyDictionary<string, SKPoint> Anchors)
{
    /// <summary>The lines of the letter itself.</summary>
    public required SKPath Lines { get; init; }

    /// <summary>The lines of its accents, which are drawn a little thinner.</summary>
    public required SKPath MarkLines { get; init; }

    /// <summary>The letters that it is made from, nearest first: À stands on A. They share their kerning.</summary>
    public IReadOnlyList<int> MadeFrom { get; init; } = [];

    public bool HasMarkOnTop { get; init; }
}
