using System.Numerics;

namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// Colours as the eye compares them (OkLab): X is light, Y leads from green to red, Z from blue to yellow.
/// </summary>
public static class Lab
{
    private static readonly float[] Linear = [.. Enumerable.Range(0, 256).Select(static part => part <= 10
        ? part / 255f / 12.92f : MathF.Pow((part / 255f + 0.055f) / 1.055f, 2.4f))];

    /// <param name="colour">Red in the lowest byte, as in a picture; the highest doesn't count.</param>
    public static Vector3 Of(uint colour)
    {
        float r = Linear[(byte)colour], g = Linear[(byte)(colour >> 8)], b = Linear[(byte)(colour >> 16)];
        var l = MathF.Cbrt(0.4122215f * r + 0.5363325f * g + 0.0514460f * b);
        var m = MathF.Cbrt(0.2119035f * r + 0.6806995f * g + 0.1073970f * b);
        var s = MathF.Cbrt(0.0883025f * r + 0.2817188f * g + 0.6299787f * b);
        return new(
            0.2104543f * l + 0.7936178f * m - 0.0040720f * s,
            1.9779985f * l - 2.4285922f * m + 0.4505937f * s,
            0.0259040f * l + 0.7827718f * m - 0.8086758f * s);
    }

    /// <summary>The nearest opaque colour that a screen can show.</summary>
    public static uint ToColour(Vector3 lab)
    {
        var l = lab.X + 0.3963378f * lab.Y + 0.2158038f * lab.Z;
        var m = lab.X - 0.1055613f * lab.Y - 0.0638542f * lab.Z;
        var s = lab.X - 0.0894842f * lab.Y - 1.2914855f * lab.Z;
        (l, m, s) = (l * l * l, m * m * m, s * s * s);
        return Part(4.0767417f * l - 3.3077116f * m + 0.2309699f * s)
            | Part(-1.2684380f * l + 2.6097574f * m - 0.3413194f * s) << 8
            | Part(-0.0041961f * l - 0.7034186f * m + 1.7076147f * s) << 16
            | 0xFF000000;

        static uint Part(float x) => x <= 0 ? 0 : x >= 1 ? 255
            : (uint)(255 * (x <= 0.0031308f ? 12.92f * x : 1.055f * MathF.Pow(x, 1 / 2.4f) - 0.055f) + 0.5f);
    }
}
