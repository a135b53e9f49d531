using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Game.Map;

/// <summary>Everything that bursts, falls and glitters on the map, in units of the map.</summary>
internal static class MapEffects
{
    public const string LevelUnlocked = "level-unlocked";
    public const string StarLanded = "star-landed";
    public const string Petals = "petals";
    public const string Leaves = "leaves";
    public const string Splash = "splash";
    public const string Smoke = "smoke";
    public const string Pollen = "pollen";
    public const string Glint = "glint";

    private static readonly Vector2 Fall = new(0, -420);

    private static readonly Spray Flash = new()
    {
        Pictures = ["ui/spark"],
        Count = 1,
        Life = (0.5f, 0.5f),
        Speed = (0, 0),
        Size = (240, 240),
        Growth = 1.5f,
        FadesFrom = 0.2f,
    };

    private static readonly Spray Stars = new()
    {
        Pictures = ["ui/star-full"],
        Count = 16,
        Life = (0.8f, 1.5f),
        Speed = (180, 420),
        Angle = (20, 160),
        Gravity = Fall,
        Drag = 1.2f,
        Size = (14, 30),
        Spin = (-240, 240),
    };

    public static readonly IReadOnlyDictionary<string, EffectKind> All = new Dictionary<string, EffectKind>
    {
        [LevelUnlocked] = new(
            Life: 1.8,
            Flash,
            Stars,
            Confetti("#FF8CC2"),
            Confetti("#35D0BA"),
            Confetti("#7BE0FF")),
        [StarLanded] = new(
            Life: 0.6,
            new Spray
            {
                Pictures = ["ui/spark"],
                Count = 7,
                Life = (0.3f, 0.6f),
                Speed = (70, 150),
                Size = (14, 26),
                Spin = (-180, 180),
                Colour = Colour.Hex("#FFF3A8"),
            }),
        [Petals] = new(Life: 4, Falling("#FFB3D6")),
        [Leaves] = new(Life: 4, Falling("#8FD45C")),
        [Splash] = new(
            Life: 1,
            new Spray
            {
                Pictures = ["ui/drop"],
                Count = 12,
                Over = 0.25f,
                Life = (0.4f, 0.7f),
                Speed = (90, 190),
                Angle = (50, 130),
                Area = new(34, 4),
                Gravity = Fall,
                Size = (5, 11),
                Colour = Colour.Hex("#D8F4FF"),
            }),
        [Smoke] = new(
            Life: 4.5,
            new Spray
            {
                Pictures = ["ui/puff"],
                Count = 6,
                Over = 2,
                Life = (1.8f, 2.4f),
                Speed = (34, 46),
                Angle = (70, 100),
                Gravity = new(10, 0),
                Size = (18, 26),
                Growth = 2.2f,
                FadesFrom = 0.2f,
                Colour = Colour.Hex("#FFF6E8D0"),
            }),
        [Pollen] = new(
            Life: 1.8,
            new Spray
            {
                Pictures = ["ui/drop"],
                Count = 12,
                Over = 0.5f,
                Life = (0.7f, 1.2f),
                Speed = (12, 50),
                Area = new(20, 10),
                Gravity = new(0, -60),
                Size = (4, 8),
                Colour = Colour.Hex("#FFD84A"),
            }),
        [Glint] = new(
            Life: 1.8,
            new Spray
            {
                Pictures = ["ui/spark"],
                Count = 5,
                Over = 0.9f,
                Life = (0.4f, 0.7f),
                Speed = (0, 4),
                Area = new(46, 36),
                Size = (16, 34),
                Spin = (-60, 60),
                FadesFrom = 0.3f,
            }),
    };

    private static Spray Confetti(string hue) => new()
    {
        Pictures = ["ui/petal"],
        Count = 8,
        Life = (0.9f, 1.7f),
        Speed = (160, 400),
        Angle = (10, 170),
        Gravity = new(0, -260),
        Drag = 1.6f,
        Size = (14, 24),
        Spin = (-300, 300),
        Colour = Colour.Hex(hue),
    };

    private static Spray Falling(string hue) => new()
    {
        Pictures = ["ui/petal"],
        Count = 9,
        Over = 1.4f,
        Life = (1.6f, 2.4f),
        Speed = (10, 34),
        Angle = (170, 300),
        Area = new(70, 40),
        Gravity = new(9, -26),
        Size = (10, 16),
        Spin = (-140, 140),
        Colour = Colour.Hex(hue),
    };
}
