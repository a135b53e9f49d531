using System.Globalization;
using System.Numerics;

namespace Marrowbloom.Engine.Drawing;

/// <summary>A colour with straight (not premultiplied) alpha, each part from 0 to 1.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(1, 1, 1, 0);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Colour Hex(string text) =>
        TryHex(text, out var colour) ? colour : throw new FormatException($"'{text}' is no colour");

    public static bool TryHex(ReadOnlySpan<char> text, out Colour colour)
    {
        var digits = text.TrimStart('#');
        var isRead = uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value);
        if (digits.Length == 6)
            value = (value << 8) | 0xFF;
        colour = new(
            (value >> 24) / 255f, ((value >> 16) & 0xFF) / 255f, ((value >> 8) & 0xFF) / 255f, (value & 0xFF) / 255f);
        return isRead && digits.Length is 6 or 8;
    }

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>
    /// As the renderer wants it: red in the lowest byte, alpha in the highest. Light adds to what is behind it.
    /// </summary>
    public uint Premultiply(bool isLight = false)
    {
        var premultiplied = new Vector4(R * A, G * A, B * A, isLight ? 0 : A);
        var bytes = Vector4.Clamp(premultiplied, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | ((uint)bytes.Y << 8) | ((uint)bytes.Z << 16) | ((uint)bytes.W << 24);
    }

    public Vector4 ToVector() => new(R, G, B, A);

    public static Colour From(Vector4 vector) => new(vector.X, vector.Y, vector.Z, vector.W);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
