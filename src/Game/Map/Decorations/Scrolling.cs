using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Map.Sections;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>
/// Shadows of clouds in two layers, one behind the other. They wander over the map the way in which it was scrolled
/// last, and faster while it is scrolled.
/// </summary>
internal sealed class Scrolling : UiRect
{
    private const float DriftInASecond = 16;
    private const float ShareOfScrolling = 0.12f;

    // half as wide as a cloud gets
    private const float Margin = 420;

    private static readonly Colour Dusk = Colour.Hex("#2B3F7A") with { A = 0.06f };
    private static readonly Clouds[] Layers =
        [new(Gap: 1150, Speed: 0.6f, Scale: 2.2f), new(Gap: 1900, Speed: 1, Scale: 3.4f)];

    private readonly MapPicture _map;
    private readonly SeasonalPicture _cloud;
    private float _offset;
    private float _scrollDirection = 1;
    private float _lastFoot;
    private double _lastTime;

    public Scrolling(GameObject parent, MapPicture map)
        : base(parent)
    {
        _map = map;
        _cloud = new(Host.Assets, "sky-cloud");
        Anchor = At.BottomLeft;
    }

    protected override bool MovesForEver => true;

    protected override void Draw(Painter painter)
    {
        var cloud = _cloud.In(_map.Season);
        var (foot, top) = _map.View;
        Move(foot);
        var shade = painter.Shade(Dusk);
        foreach (var layer in Layers)
        {
            var offset = _offset * layer.Speed;
            var last = (int)MathF.Floor((top + Margin - offset) / layer.Gap);
            for (var i = (int)MathF.Ceiling((foot - Margin - offset) / layer.Gap); i <= last; i++)
            {
                // every cloud has a place of its own across the map
                var across = (i * 0.618f + layer.Speed) % 1 * (EpisodeMap.Width + Margin * 2) - Margin;
                painter.Turned(cloud, new Vector2(across, i * layer.Gap + offset), layer.Scale, 0, shade);
            }
        }
    }

    private void Move(float foot)
    {
        var (way, seconds) = (foot - _lastFoot, (float)(Host.Clock.Game - _lastTime));
        (_lastFoot, _lastTime) = (foot, Host.Clock.Game);
        if (MathF.Abs(way) > 1)
            _scrollDirection = -MathF.Sign(way);
        // a jump to another level is no scrolling
        if (MathF.Abs(way) < EpisodeMap.SectionHeight)
            _offset -= way * ShareOfScrolling;
        _offset += _scrollDirection * DriftInASecond * seconds;
    }

    private readonly record struct Clouds(float Gap, float Speed, float Scale);
}
