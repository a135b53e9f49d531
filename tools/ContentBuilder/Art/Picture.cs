using System.Numerics;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>
/// A drawing on its way to an atlas page: its text, its size in units and how many pixels a unit gets.
/// </summary>
internal sealed record Picture(string Name, string Svg, Vector2 Size, float Scale)
{
    public Vector2? Pivot { get; init; }

    public SliceEdges? Slice { get; init; }

    /// <summary>A drawing behind it that is one wide gradient: drawn more finely, so that no stripes show.</summary>
    public string? Sky { get; init; }

    /// <summary>How thick snow lies on its upper edges, in units.</summary>
    public float Snow { get; init; }
}
