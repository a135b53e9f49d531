namespace Marrowbloom.Engine.Assets;

/// <summary>The edges of a picture that keep their size when it is stretched, in its own units.</summary>
public readonly record struct SliceEdges(float Left, float Top, float Right, float Bottom);
