using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Sections;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>The lights of the season of lanterns: in lamps and houses, on trees and flowers.</summary>
internal sealed class Lights : UiRect
{
    private const float Reach = 200;
    private const double TimeOfWind = 900;

    private static readonly Colour Warmth = Colour.Hex("#FFA23C").WithAlpha(0.55f);
    private static readonly Colour Flame = Colour.Hex("#FFE08A").WithAlpha(0.8f);

    // where a thing's light is, as a share of its height, and how large; the first row whose name fits counts
    private static readonly (string Name, float Height, float Size)[] Rows =
    [
        ("things-lamp", 0.82f, 3.2f),
        ("things-lantern", 0.62f, 1.5f),
        ("things-oven", 0.3f, 2),
        ("houses-hivebox", 0.35f, 1.2f),
        ("houses-sails", 0, 0),
        ("houses-", 0.3f, 2.6f),
        ("trees-fruit", 0.6f, 1.2f),
        ("plants-mushroom", 0.6f, 1.2f),
        ("plants-pot", 0.7f, 0.8f),
        ("plants-daisy", 0.8f, 0.7f),
        ("plants-tulip", 0.8f, 0.7f),
        ("plants-lavender", 0.8f, 0.8f),
        ("plants-sunflower", 0.8f, 0.8f),
    ];

    private readonly MapPicture _map;
    private readonly SeasonalPicture _glow;

    public Lights(GameObject parent, MapPicture map)
        : base(parent)
    {
        (_map, _glow) = (map, new(Host.Assets, "air-glow"));
        Anchor = At.BottomLeft;
    }

    protected override bool MovesForEver => true;

    /// <summary>Half a colour, half light that adds up: warm upon blue, and never white.</summary>
    public static uint Shade(Painter painter, Colour colour)
    {
        var shade = painter.Shade(colour);
        return (shade & 0x00FFFFFF) | shade >> 25 << 24;
    }

    protected override void Draw(Painter painter)
    {
        var (warmth, flame) = (Shade(painter, Warmth), Shade(painter, Flame));
        var time = (float)(Host.Clock.Game % TimeOfWind);
        for (var section = _map.Sections.First; section <= _map.Sections.Last; section++)
        {
            if (_map.SeasonOf(section) == Season.Lanterns)
                Draw(painter, section, time, warmth, flame);
        }
    }

    private void Draw(Painter painter, int section, float time, uint warmth, uint flame)
    {
        var (foot, top) = _map.View;
        var up = (section - 1) * EpisodeMap.SectionHeight;
        foreach (ref readonly var prop in _map.PropsOf(section))
        {
            if (prop.Box.Least.Y + up > top + Reach || prop.Box.Most.Y + up < foot - Reach
                || SizeOf(prop.Kind) is not (var height, > 0 and var size))
                continue;
            var place = new Vector2(prop.Foot.X, float.Lerp(prop.Foot.Y, prop.Box.Most.Y, height) + up);
            size *= 1 + 0.05f * MathF.Sin(time * 2 + prop.Foot.X);
            painter.Turned(_glow.In(Season.Lanterns), place, size, 0, warmth);
            painter.Turned(_glow.In(Season.Lanterns), place, size * 0.35f, 0, flame);
        }
    }

    private static (float Height, float Size) SizeOf(ReadOnlySpan<char> kind)
    {
        foreach (var (name, height, size) in Rows)
        {
            if (kind.StartsWith(name, StringComparison.Ordinal))
                return (height, size);
        }

        return default;
    }
}
