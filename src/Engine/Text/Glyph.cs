using System.Numerics;

namespace Marrowbloom.Engine.Text;

/// <summary>
/// A letter on the <see cref="GlyphPage"/>: pixels from its start on the line, y downwards, and its part of the page.
/// </summary>
internal readonly record struct Glyph(Vector2 Offset, Vector2 Size, Vector2 TextureStart, Vector2 TextureEnd);
