using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>
/// The map without its levels: ground, and above all of it what stands on the ground. It draws only what the view shows
/// and stands at the foot of the lowest section in view, so that its numbers stay small high up on the map.
/// </summary>
internal sealed class MapPicture : UiRect
{
    private const float TileHeight = EpisodeMap.SectionHeight / SectionPlan.GroundTiles;

    // neighbours share a thin strip, for a picture's edge is never quite solid
    private const float Seam = 0.5f;

    // the clouds above the last section: their middle, and how far apart they stand in a wide view
    private const float CloudHeight = 100;
    private const float CloudGap = 640;

    private readonly EpisodeMap _map;
    private readonly SectionPlan.Prop[] _clouds;
    private int _section = 1;
    private float _foot;
    private float _top;

    public MapPicture(GameObject parent, EpisodeMap map)
        : base(parent)
    {
        _map = map;
        Anchor = At.BottomLeft;
        _clouds = Host.Assets.Sprite("props/sky-bank") is { } bank
            ?
            [
                SectionPlan.Prop.Stand(bank, new(EpisodeMap.Width / 2 - CloudGap, CloudHeight), -1),
                SectionPlan.Prop.Stand(bank, new(EpisodeMap.Width / 2 + CloudGap, CloudHeight), -1),
                SectionPlan.Prop.Stand(bank, new(EpisodeMap.Width / 2, CloudHeight), 1),
            ]
            : [];
    }

    /// <summary>Says which part of the map the view shows, from the map's foot.</summary>
    public void Show(float foot, float top)
    {
        _section = Math.Clamp((int)(foot / EpisodeMap.SectionHeight) + 1, 1, _map.Sections);
        var origin = (_section - 1) * EpisodeMap.SectionHeight;
        Position = new(0, origin);
        (_foot, _top) = (foot - origin, top - origin);
    }

    protected override void Draw(Painter painter)
    {
        var shade = painter.Shade(Tint);
        for (var tile = (int)MathF.Floor(_foot / TileHeight); tile * TileHeight < _top; tile++)
            DrawGround(painter, tile, shade);

        var last = Math.Min(_map.Sections, _section + (int)(_top / EpisodeMap.SectionHeight));
        for (var section = last; section >= _section; section--)
            DrawProps(painter, _map.PlanOf(section).Props, (section - _section) * EpisodeMap.SectionHeight, shade);
        DrawProps(painter, _clouds, _map.Summit - Position.Y, shade);
    }

    // Beyond both ends of the map the ground is mirrored, for the view may be pulled over them.
    private void DrawGround(Painter painter, int tile, uint shade)
    {
        var lowest = (_section - 1) * SectionPlan.GroundTiles;
        var all = _map.Sections * SectionPlan.GroundTiles;
        var number = lowest + tile;
        var isMirrored = number < 0 || number >= all;
        if (isMirrored)
            number = number < 0 ? -1 - number : 2 * all - 1 - number;

        var section = number / SectionPlan.GroundTiles + 1;
        if (_map.PlanOf(section).Ground[number % SectionPlan.GroundTiles] is not { } ground)
            return;
        var margin = (ground.Size.X - EpisodeMap.Width) / 2;
        var box = new Box(
            new(-margin, tile * TileHeight - Seam),
            new(EpisodeMap.Width + margin, (tile + 1) * TileHeight + Seam));
        var (start, end) = (ground.TextureStart, ground.TextureEnd);
        if (isMirrored)
            (start.Y, end.Y) = (end.Y, start.Y);
        painter.Rectangle(ground.Page, box, start, end, shade);
    }

    private void DrawProps(Painter painter, SectionPlan.Prop[] props, float at, uint shade)
    {
        var up = new Vector2(0, at);
        foreach (ref readonly var prop in props.AsSpan())
        {
            if (prop.Box.Least.Y + at < _top && prop.Box.Most.Y + at > _foot)
                painter.Rectangle(prop.Page, new(prop.Box.Least + up, prop.Box.Most + up), prop.TextureStart, prop.TextureEnd, shade);
        }
    }
}
