namespace Marrowbloom.Engine.Drawing;

/// <summary>Quads that are drawn in one go, because they come from one page.</summary>
public record struct Batch(TexturePage Page, int FirstQuad, int QuadCount);
