using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Levels;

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

    // a sine of a large number is rough, so the wind begins anew every quarter of an hour
    private const double TimeOfWind = 900;

    // how far a moving thing may come out of its box
    private const float Reach = 40;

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
        _clouds = map.Event is null && Host.Assets.Sprite($"{Season.Feast.Of("props")}/sky-bank") is { } bank
            ?
            [
                SectionPlan.Prop.Stand(bank, new(EpisodeMap.Width / 2 - CloudGap, CloudHeight), -1),
                SectionPlan.Prop.Stand(bank, new(EpisodeMap.Width / 2 + CloudGap, CloudHeight), -1),
                SectionPlan.Prop.Stand(bank, new(EpisodeMap.Width / 2, CloudHeight), 1),
            ]
            : [];
    }

    /// <summary>The part of the map that the view shows, from the map's foot.</summary>
    public (float Foot, float Top) View { get; private set; }

    /// <summary>The sections that it shows.</summary>
    public (int First, int Last) Sections =>
        (_section, Math.Min(_map.Sections, _section + (int)(_top / EpisodeMap.SectionHeight)));

    /// <summary>The season at the view's foot.</summary>
    public Season Season => SeasonOf(_section);

    /// <summary>Says which part of the map the view shows.</summary>
    public void Show(float foot, float height)
    {
        var top = foot + height;
        View = (foot, top);
        _section = Math.Clamp((int)(foot / EpisodeMap.SectionHeight) + 1, 1, _map.Sections);
        var origin = (_section - 1) * EpisodeMap.SectionHeight;
        Position = new(0, origin);
        (_foot, _top) = (foot - origin, top - origin);
    }

    /// <inheritdoc cref="EpisodeMap.SeasonOf"/>
    public Season SeasonOf(int section) => _map.SeasonOf(section);

    /// <summary>What stands on a section, from back to front; places count from the section's foot.</summary>
    public ReadOnlySpan<SectionPlan.Prop> PropsOf(int section) => _map.PlanOf(section).Props;

    /// <summary>One of the things in the middle of the view, by chance; places count from the map's foot.</summary>
    public SectionPlan.Prop? PickInView(Predicate<SectionPlan.Prop> fits)
    {
        SectionPlan.Prop? picked = null;
        var count = 0;
        for (var section = _section; section <= Sections.Last; section++)
        {
            var up = new Vector2(0, (section - _section) * EpisodeMap.SectionHeight);
            foreach (var prop in _map.PlanOf(section).Props)
            {
                var middle = (prop.Foot.Y + up.Y - _foot) / (_top - _foot);
                if (middle is > 0.08f and < 0.82f && prop.Foot.X is > 20 and < EpisodeMap.Width - 20 && fits(prop)
                    && Host.Effects.Next(++count) == 0)
                    picked = prop.MovedBy(up + Position);
            }
        }

        return picked;
    }

    protected override void Draw(Painter painter)
    {
        var shade = painter.Shade(Tint);
        for (var tile = (int)MathF.Floor(_foot / TileHeight); tile * TileHeight < _top; tile++)
            DrawGround(painter, tile, shade);

        for (var section = Sections.Last; section >= _section; section--)
            DrawProps(painter, _map.PlanOf(section).Props, (section - _section) * EpisodeMap.SectionHeight, shade);
        DrawProps(painter, _clouds, _map.Summit - Position.Y, shade);
        ExpectNeighbours(painter);
    }

    // So that nothing waits for a new stretch of ground, nor for the things of the next season.
    private void ExpectNeighbours(Painter painter)
    {
        foreach (var section in (ReadOnlySpan<int>)[Sections.Last + 1, _section - 1])
        {
            if (section > 0 && section <= _map.Sections && _map.PlanOf(section).Props is [var prop, ..])
                painter.Expect(prop.Page);
        }

        var lowest = (_section - 1) * SectionPlan.GroundTiles;
        var (above, below) = ((int)(_top / TileHeight) + 1, (int)MathF.Floor(_foot / TileHeight) - 1);
        foreach (var tile in (ReadOnlySpan<int>)[lowest + above, lowest + below])
        {
            if (tile >= 0 && tile < _map.GroundTiles && GroundOf(tile).Middle is { } ground)
                painter.Expect(ground.Page);
        }
    }

    private SectionPlan.Stretch GroundOf(int number) =>
        _map.PlanOf(number / SectionPlan.GroundTiles + 1).Ground[number % SectionPlan.GroundTiles];

    // Beyond both ends of the map the ground is mirrored, for the view may be pulled over them.
    private void DrawGround(Painter painter, int tile, uint shade)
    {
        var lowest = (_section - 1) * SectionPlan.GroundTiles;
        var all = _map.GroundTiles;
        var number = lowest + tile;
        var isMirrored = number < 0 || number >= all;
        if (isMirrored)
            number = number < 0 ? -1 - number : 2 * all - 1 - number;

        var ground = GroundOf(number);
        Lay(ground.Left, -1);
        Lay(ground.Right, 1);
        Lay(ground.Middle, 0);

        void Lay(Sprite? part, int side)
        {
            if (part is null)
                return;
            var left = (EpisodeMap.Width - part.Size.X + side * (EpisodeMap.GroundWidth - part.Size.X)) / 2;
            var box = new Box(
                new(left, tile * TileHeight - Seam), new(left + part.Size.X, (tile + 1) * TileHeight + Seam));
            var (start, end) = (part.TextureStart, part.TextureEnd);
            if (isMirrored)
                (start.Y, end.Y) = (end.Y, start.Y);
            painter.Rectangle(part.Page, box, start, end, shade);
        }
    }

    private void DrawProps(Painter painter, SectionPlan.Prop[] props, float at, uint shade)
    {
        var up = new Vector2(0, at);
        var time = (float)(Host.Clock.Game % TimeOfWind);
        foreach (ref readonly var prop in props.AsSpan())
        {
            if (prop.Box.Least.Y + at > _top + Reach || prop.Box.Most.Y + at < _foot - Reach)
                continue;
            DrawProp(painter, prop, up, time, shade);
        }
    }

    private static void DrawProp(Painter painter, in SectionPlan.Prop prop, Vector2 up, float time, uint shade)
    {
        if (prop.Motion is { } motion)
        {
            DrawMoving(painter, prop, motion, up, time, shade);
            return;
        }

        var (start, end) = prop.Texture;
        painter.Rectangle(prop.Page, new(prop.Box.Least + up, prop.Box.Most + up), start, end, shade);
    }

    private static void DrawMoving(
        Painter painter, in SectionPlan.Prop prop, PropMotion motion, Vector2 up, float time, uint shade)
    {
        // gusts wander across the map
        var swing = time * MathF.Tau / motion.Seconds - prop.Foot.X * 0.012f - prop.Foot.Y * 0.007f;
        if (motion.Turns)
        {
            painter.Turned(prop.Sprite, prop.Foot + up, MathF.Abs(prop.Scale), -swing * 180 / MathF.PI, shade);
            return;
        }

        var size = MathF.Abs(prop.Scale);
        var (least, most) = (prop.Box.Least + up, prop.Box.Most + up);
        if (motion.Drift != Vector2.Zero)
        {
            var drift = motion.Drift * size * new Vector2(MathF.Sin(swing), MathF.Sin(swing * 2 + 1));
            (least, most) = (least + drift, most + drift);
        }

        if (motion.Beat > 0)
        {
            var fold = (most.X - least.X) / 2 * motion.Beat * MathF.Abs(MathF.Sin(time * 11 + prop.Foot.X));
            (least.X, most.X) = (least.X + fold, most.X - fold);
        }

        var lean = motion.Lean * size * (MathF.Sin(swing) + 0.35f * MathF.Sin(swing * 2.3f));
        var (start, end) = prop.Texture;
        painter.Quad(
            prop.Page,
            new Vertex(new(least.X + lean, most.Y), start, shade),
            new Vertex(most with { X = most.X + lean }, new(end.X, start.Y), shade),
            new Vertex(new(most.X, least.Y), end, shade),
            new Vertex(least, new(start.X, end.Y), shade));
    }
}
