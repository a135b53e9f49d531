using System.Numerics;

namespace Marrowbloom.Workbench.Shot;

/// <summary>
/// Shows a picture as colour-blind players see it. Each row says how much of red, green and blue is left.
/// </summary>
internal sealed record Eyes(Vector3 Red, Vector3 Green, Vector3 Blue)
{
    private const float Gamma = 2.2f;

    private static readonly Vector3 Brightness = new(.213f, .715f, .072f);

    // the measures of Machado, Oliveira and Fernandes (2009), each for the full lack of one kind of cone
    private static readonly Dictionary<string, Eyes> Kinds = new()
    {
        ["deuteranopia"] = new(new(.367f, .861f, -.228f), new(.280f, .673f, .047f), new(-.012f, .043f, .969f)),
        ["protanopia"] = new(new(.152f, 1.053f, -.205f), new(.115f, .786f, .099f), new(-.004f, -.048f, 1.052f)),
        ["tritanopia"] = new(new(1.256f, -.077f, -.179f), new(-.078f, .931f, .147f), new(.005f, .691f, .304f)),
        ["grey"] = new(Brightness, Brightness, Brightness),
    };

    private static readonly float[] Light =
        [.. Enumerable.Range(0, 256).Select(value => MathF.Pow(value / 255f, Gamma))];

    /// <summary>What "--colour-blind" asks for: without a value the most common kind.</summary>
    public static Eyes? Of(Arguments arguments) => arguments.Text("colour-blind") switch
    {
        null => null,
        "" => Kinds["deuteranopia"],
        var kind => Kinds.GetValueOrDefault(kind)
            ?? throw new UsageException($"--colour-blind knows {string.Join(", ", Kinds.Keys)}"),
    };

    /// <summary>Changes pixels of four bytes each: red, green, blue, alpha.</summary>
    public void See(Span<byte> pixels)
    {
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var light = new Vector3(Light[pixels[i]], Light[pixels[i + 1]], Light[pixels[i + 2]]);
            (pixels[i], pixels[i + 1], pixels[i + 2]) = (Mix(Red, light), Mix(Green, light), Mix(Blue, light));
        }
    }

    private static byte Mix(Vector3 shares, Vector3 light) =>
        (byte)MathF.Round(MathF.Pow(Math.Clamp(Vector3.Dot(shares, light), 0, 1), 1 / Gamma) * 255);
}
