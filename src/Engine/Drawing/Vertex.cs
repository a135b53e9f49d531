using System.Numerics;

namespace Marrowbloom.Engine.Drawing;

/// <summary>A corner of a quad.</summary>
/// <param name="Place">Pixels of the window, from its top left corner.</param>
/// <param name="Texture">Place on the page, from 0 to 1.</param>
/// <param name="Colour">
/// Premultiplied, red in the lowest byte, alpha in the highest; light that adds up has alpha 0.
/// </param>
public readonly record struct Vertex(Vector2 Place, Vector2 Texture, uint Colour);
