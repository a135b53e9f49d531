using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.View;

/// <summary>What the effects of the board and of its elements are put together from. Distances are cells.</summary>
internal static class Sprays
{
    public static readonly Colour Honey = Colour.Hex("#FFE27A");
    public static readonly Colour Fire = Colour.Hex("#FF9A3C");
    public static readonly Colour Ice = Colour.Hex("#C6EEFF");

    /// <summary>An effect for each colour of pieces, named with its number for the "?".</summary>
    public static IEnumerable<(string Name, EffectKind Effect)> InColours(string name, Func<Colour, EffectKind> make) =>
        Enumerable.Range(1, (int)PieceColour.Pink).Select(colour =>
            (name.Replace("?", $"{colour}", StringComparison.Ordinal), make(PieceLooks.Hues[colour])));

    /// <summary>The faint cloud of something dry that breaks.</summary>
    public static Spray Dust(string hue) => Puffs(4, 2.6f, Colour.Hex(hue).WithAlpha(0.3f));

    /// <summary>A plate, a box or a shell, so many cells wide, that flies to pieces.</summary>
    public static EffectKind Shatter(float cells, Colour hue) => new(
        1.1, Flash(1.7f * cells, Honey), Ring(1.7f * cells, Colour.White),
        Crumbs((int)(9 * cells), hue, 3 * cells) with { Size = (0.18f, 0.45f) });

    public static Spray Flash(float size, Colour hue) => new()
    {
        Pictures = ["effects/glow"],
        Count = 1,
        Life = (0.3f, 0.3f),
        Speed = (0, 0),
        Size = (size * 0.6f, size * 0.6f),
        Growth = 1.7f,
        FadesFrom = 0.1f,
        Colour = hue,
        IsLight = true,
    };

    public static Spray Still(string picture, float size) => new()
    {
        Pictures = [picture],
        Count = 1,
        Life = (0.3f, 0.3f),
        Speed = (0, 0),
        Size = (size, size),
        Growth = 1.2f,
    };

    public static Spray Ring(float size, Colour hue) => new()
    {
        Pictures = ["effects/ring"],
        Count = 1,
        Life = (0.42f, 0.42f),
        Speed = (0, 0),
        Size = (size * 0.2f, size * 0.2f),
        Growth = 5,
        FadesFrom = 0.35f,
        Colour = hue,
        IsLight = true,
    };

    public static Spray Sparks(int count, Colour hue, float speed) => new()
    {
        Pictures = ["effects/spark"],
        Count = count,
        Life = (0.35f, 0.7f),
        Speed = (speed * 0.4f, speed),
        Drag = 2.5f,
        Size = (0.2f, 0.45f),
        Growth = 0.3f,
        Spin = (-200, 200),
        Colour = hue,
        IsLight = true,
    };

    public static Spray Crumbs(int count, Colour hue, float speed) => new()
    {
        Pictures = ["effects/crumb"],
        Count = count,
        Life = (0.45f, 0.85f),
        Speed = (speed * 0.4f, speed),
        Drag = 1.6f,
        Gravity = new Vector2(0, -9),
        Size = (0.12f, 0.3f),
        Growth = 0.5f,
        Spin = (-500, 500),
        Colour = hue,
    };

    public static Spray Drops(int count, Colour hue, float speed) =>
        Crumbs(count, hue, speed) with { Pictures = ["effects/drop"] };

    /// <summary>Splinters of glass, ice or sugar.</summary>
    public static Spray Shards(int count, Colour hue, float speed) =>
        Crumbs(count, hue, speed) with { Pictures = ["effects/shard"], Size = (0.18f, 0.4f) };

    public static Spray Paper(int count, Colour hue, float speed) =>
        Crumbs(count, hue, speed) with { Pictures = ["effects/paper"], Size = (0.18f, 0.32f), Drag = 2.6f };

    /// <summary>They rise out of a layer that is half a cell wide.</summary>
    public static Spray Bubbles(int count, Colour hue) => new()
    {
        Pictures = ["effects/ring"],
        Count = count,
        Over = 0.25f,
        Life = (0.4f, 0.6f),
        Speed = (0.6f, 1.4f),
        Angle = (75, 105),
        Area = new(0.25f, 0.05f),
        Size = (0.12f, 0.24f),
        Growth = 1.4f,
        Colour = hue,
    };

    public static Spray Puffs(int count, float reach, Colour hue) => new()
    {
        Pictures = ["effects/puff"],
        Count = count,
        Life = (0.35f, 0.7f),
        Speed = (reach * 0.6f, reach * 1.4f),
        Drag = 4,
        Size = (0.5f, 1.1f),
        Growth = 1.5f,
        Spin = (-60, 60),
        FadesFrom = 0.15f,
        Colour = hue,
    };
}
