namespace Marrowbloom.Engine.Assets;

/// <summary>A part of an atlas page, in pixels from its top left corner.</summary>
public readonly record struct PixelArea(int X, int Y, int Width, int Height);
