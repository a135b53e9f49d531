using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Game.Map;

/// <summary>Everything that bursts and glitters on the map, in units of the map.</summary>
internal static class MapEffects
{
    public const string LevelUnlocked = "level-unlocked";
    public const string StarLanded = "star-landed";

    private static readonly Vector2 Fall = new(0, -420);

    public static readonly IReadOnlyDictionary<string, EffectKind> All = new Dictionary<string, EffectKind>
    {
        [LevelUnlocked] = new(
            Life: 1.6,
            new Spray
            {
                Pictures = ["ui/star-full"],
                Count = 22,
                Life = (0.8f, 1.5f),
                Speed = (180, 420),
                Angle = (20, 160),
                Gravity = Fall,
                Drag = 1.2f,
                Size = (14, 30),
                Spin = (-240, 240),
            },
            new Spray
            {
                Pictures = ["ui/badge-new", "ui/badge-count"],
                Count = 14,
                Life = (0.7f, 1.3f),
                Speed = (140, 380),
                Angle = (0, 180),
                Gravity = Fall,
                Size = (8, 14),
            }),
        [StarLanded] = new(
            Life: 0.6,
            new Spray
            {
                Pictures = ["ui/star-full"],
                Count = 7,
                Life = (0.3f, 0.6f),
                Speed = (70, 150),
                Size = (7, 13),
                Spin = (-180, 180),
                Colour = Colour.Hex("#FFF3A8"),
            }),
    };
}
