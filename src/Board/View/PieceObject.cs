using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Board.View;

/// <summary>
/// A piece as it is seen: its picture, the badge of what its group would leave, and where it is on its way. Moving
/// costs no memory: the board's view moves all pieces that are not at rest once a frame.
/// </summary>
internal sealed class PieceObject(GameObject parent) : GameObject(parent)
{
    private const float Unit = 1 / SpriteObject.PictureUnits;
    private const float MarkSize = 0.42f;
    private const float HandSize = 0.7f;
    private const float GlowPause = 6;
    private const float GlowTime = 1.5f;
    private const float PromiseTime = 1.5f;
    private const float Far = 100;

    private static readonly Vector2 FuseEnd = new(0.305f, 0.328f);
    private static readonly (float Foot, float Head) Everywhere = (-Far, Far);

    private readonly List<Vector2> _way = new(4);
    private double _wayStart;
    private double _wayTime;
    private Ease _ease;
    private Gesture _gesture;
    private double _gestureStart;
    private float _strength;
    private float _bow;
    private float _push;
    private Vector2 _rest;
    private double _litAt;
    private double _litTime;

    // the heights between which it is seen on its way
    private (float Foot, float Head) _sight = Everywhere;

    /// <summary>The piece that it shows; none where it carries only the figure of a cover or a mark.</summary>
    public BoardPiece? Piece { get; set; }

    /// <summary>The element that it carries, drawn over its picture.</summary>
    public Figure? Figure { get; set; }

    public Sprite? Picture { get; set; }

    public Sprite? Badge { get; set; }

    /// <summary>A small picture in its middle: the colour that a rainbow strikes.</summary>
    public Sprite? Mark { get; set; }

    /// <summary>What glows at the end of its fuse.</summary>
    public Sprite? Fuse { get; set; }

    /// <summary>What holds it while it is swapped.</summary>
    public Sprite? Hand { get; set; }

    /// <summary>It stands behind bars, smaller.</summary>
    public bool IsCaged { get; set; }

    /// <summary>It lies in a shell.</summary>
    public bool IsHidden { get; set; }

    /// <summary>It has ended and leaves the board when its gesture is over.</summary>
    public bool IsGoing { get; set; }

    /// <summary>Nothing of it is seen above this height: it comes in from behind the rim.</summary>
    public float Ceiling { get; set; } = Far;

    /// <summary>The gaps of its column, each from its foot to its head. It falls past them unseen.</summary>
    public (float Foot, float Head)[] Gaps { get; set; } = [];

    public bool IsFalling { get; private set; }

    /// <summary>Seconds until it has landed.</summary>
    public double FallLeft => IsFalling ? Math.Max(0, _wayStart + _wayTime - Host.Clock.Game) : 0;

    /// <summary>Where it is on its way, whatever it does there.</summary>
    public Vector2 Rest => _rest;

    public void Reset()
    {
        (Picture, Badge, Mark, Fuse) = (null, null, null, null);
        (Piece, Figure, Hand) = (null, null, null);
        IsCaged = IsHidden = IsGoing = IsFalling = false;
        (Ceiling, _sight, Gaps) = (Far, Everywhere, []);
        _litTime = 0;
        _wayTime = 0;
        _gesture = Gesture.None;
    }

    /// <summary>Stands there at once.</summary>
    public void Put(Vector2 place)
    {
        _wayTime = 0;
        Position = _rest = place;
    }

    /// <summary>Goes straight to a place, or in a bow that rises so high.</summary>
    public void Go(Vector2 to, double seconds, Ease ease, float bow = 0)
    {
        (_bow, _push) = (bow, 0);
        _way.Clear();
        _way.Add(_rest);
        _way.Add(to);
        (_wayStart, _wayTime, _ease, IsFalling) = (Host.Clock.Game, seconds, ease, false);
    }

    /// <summary>Falls to a place and lands softly. One that is falling already keeps its speed.</summary>
    public void Fall(Vector2 to, double seconds)
    {
        var speed = IsFalling ? FallSpeed() : 0;
        Go(to, seconds, Ease.InQuad);
        _push = Math.Min(1, speed * (float)seconds / Math.Max(0.1f, Vector2.Distance(_rest, to)));
        IsFalling = true;
    }

    /// <summary>
    /// Falls through the given places; between two that don't touch it leaves the board and comes in again.
    /// </summary>
    public void FallThrough(Vector2 from, double seconds)
    {
        _way.Clear();
        _way.Add(from);
        _bow = _push = 0;
        (_wayStart, _wayTime, _ease, IsFalling) = (Host.Clock.Game, seconds, Ease.InQuad, true);
    }

    public void AddStep(Vector2 place) => _way.Add(place);

    public void Make(Gesture gesture, float strength = 1, double delay = 0) =>
        (_gesture, _gestureStart, _strength) = (gesture, Host.Clock.Game + delay, strength);

    /// <summary>It flashes, glows on, and is white after so many seconds, when it bursts.</summary>
    public void LightUp(double seconds) => (_litAt, _litTime) = (Host.Clock.Game, seconds);

    /// <summary>Ends what goes on until it is ended.</summary>
    public void Calm()
    {
        if (_gesture is Gesture.Sway or Gesture.Breathe or Gesture.Held)
            _gesture = Gesture.None;
    }

    /// <summary>Moves it to where it should be now. False when it rests.</summary>
    public bool Move()
    {
        var now = Host.Clock.Game;
        if (_wayTime > 0)
            Travel(now);
        var pose = _gesture == Gesture.None ? Pose.Still : Pose.Of(_gesture, (float)(now - _gestureStart), _strength);
        if (pose.IsOver)
        {
            _gesture = Gesture.None;
            pose = pose with { IsOver = false };
            // gone in mid-air
            if (IsGoing)
                _wayTime = 0;
        }

        Position = _rest + pose.Offset;
        (Scale, Turn, Alpha) = (pose.Scale, pose.Turn, pose.Alpha);
        return _wayTime > 0 || _gesture != Gesture.None;
    }

    protected override void Draw(Painter painter)
    {
        var (foot, head) = (_sight.Foot, Math.Min(_sight.Head, Ceiling));
        if (IsHidden || foot >= head)
            return;
        if ((foot, head) == Everywhere)
        {
            DrawWhole(painter);
            return;
        }

        var before = painter.ClipWithin(
            new(new(-Far, (foot - Position.Y) / Scale.Y), new(Far, (head - Position.Y) / Scale.Y)));
        DrawWhole(painter);
        painter.ClipTo(before);
    }

    private void DrawWhole(Painter painter)
    {
        var shade = painter.Shade(Tint);
        var size = IsCaged ? 0.8f : 1;
        if (Mark is not null && Figure is null && !IsFalling)
            DrawGlow(painter);
        var heat = _litTime > 0 ? Heat() : 0;
        size *= 1 + 0.2f * heat;
        var tremor = heat > 0 ? 7 * heat * MathF.Sin((float)Host.Clock.Game * 45 + Position.X * 2 + Position.Y) : 0;
        if (Picture is not null)
            Draw(painter, Picture, size, shade, tremor);
        if (Picture is not null && heat > 0)
            Draw(painter, Picture, size, painter.Shade(Colour.White.WithAlpha(heat), isLight: true), tremor);
        if (Mark is not null)
            Draw(painter, Mark, size * MarkSize, shade);
        if (Badge is not null)
            Draw(painter, Badge, size, shade);
        if (Badge is not null && _gesture == Gesture.Breathe)
            DrawPromise(painter, Badge, size);
        if (Fuse is not null)
            DrawFuse(painter, Fuse);
        Figure?.Draw(new Brush(painter, Figure.Stage, size));
        if (Hand is not null)
            painter.Turned(Hand, new(0.1f, -0.12f), HandSize / Hand.Size.Y, 0, shade);
    }

    private float Heat()
    {
        const float fade = 0.3f;
        var (age, time) = ((float)(Host.Clock.Game - _litAt), (float)_litTime);
        var share = Math.Min(1, age / time);
        var end = Math.Clamp((time + fade - age) / fade, 0, 1);
        return Math.Max(0.6f - 2.4f * age, (0.12f + 0.78f * share * share) * end);
    }

    // a rainbow lights up now and then
    private void DrawGlow(Painter painter)
    {
        var share = (float)(Host.Clock.Game % (GlowPause + GlowTime) - GlowPause) / GlowTime;
        if (share <= 0)
            return;
        var glow = Host.Assets.SpriteOrBlank("effects/glow");
        var light = Colour.White.WithAlpha(0.8f * MathF.Sin(share * MathF.PI));
        painter.Turned(glow, default, 2 / glow.Size.X, 0, painter.Shade(light, isLight: true));
    }

    // in a hint the power that the group would leave shines out of every badge
    private void DrawPromise(Painter painter, Sprite badge, float size)
    {
        var share = (float)((Host.Clock.Game - _gestureStart) % PromiseTime) / PromiseTime;
        var light = Sprays.Honey.WithAlpha(0.9f * MathF.Sin(share * MathF.PI) * (1 - share / 2));
        Draw(painter, badge, size * (1 + 0.45f * share), painter.Shade(light, isLight: true));
    }

    private void DrawFuse(Painter painter, Sprite spark)
    {
        var time = (float)Host.Clock.Game + FuseEnd.X * Position.X;
        var size = 0.3f + 0.06f * MathF.Sin(time * 17) + 0.04f * MathF.Sin(time * 29);
        painter.Turned(
            spark, FuseEnd, size * Unit, time * 90, painter.Shade(Colour.White.WithAlpha(0.8f), isLight: true));
    }

    private void Travel(double now)
    {
        var share = (float)Math.Clamp((now - _wayStart) / _wayTime, 0, 1);
        var steps = _way.Count - 1;
        var along = float.Lerp((float)_ease.At(share), share, _push) * steps;
        var step = Math.Min((int)along, steps - 1);
        var (from, to) = (_way[step], _way[step + 1]);
        _sight = Everywhere;
        if (steps > 1 && Vector2.DistanceSquared(from, to) > 1.5f)
        {
            Pass(from, to, along - step);
        }
        else
        {
            _rest = Vector2.Lerp(from, to, along - step) + new Vector2(0, _bow * MathF.Sin(share * MathF.PI));
            if (IsFalling && steps == 1)
                PassGaps();
        }

        if (share < 1)
            return;
        _wayTime = 0;
        (Ceiling, _sight) = (Far, Everywhere);
        if (IsFalling && !IsGoing)
        {
            Make(Gesture.Land, Math.Min(1, 0.45f + Vector2.Distance(_way[0], _way[^1]) * 0.14f));
            Figure?.OnLanded();
        }

        IsFalling = false;
    }

    private float FallSpeed()
    {
        var share = (float)Math.Clamp((Host.Clock.Game - _wayStart) / _wayTime, 0, 1);
        return Vector2.Distance(_way[0], _way[^1]) * float.Lerp(2 * share, 1, _push) / (float)_wayTime;
    }

    // out through the foot of one cell, then in through the head of the other
    private void Pass(Vector2 from, Vector2 to, float share)
    {
        var isOut = share < 0.5f;
        _rest = isOut ? from - new Vector2(0, share * 2) : to + new Vector2(0, 2 - share * 2);
        _sight = isOut ? (from.Y - 0.5f, Far) : (-Far, to.Y + 0.5f);
        Ceiling = Far;
    }

    private void PassGaps()
    {
        var (foot, head) = (_rest.Y - 0.5f, _rest.Y + 0.5f);
        foreach (var gap in Gaps)
        {
            if (foot < gap.Head && head > gap.Foot)
                _sight = head > gap.Head ? (gap.Head, Far) : (-Far, gap.Foot);
        }
    }

    // some pictures have their pivot at the foot; a piece stands in the middle of its cell all the same
    private static void Draw(Painter painter, Sprite sprite, float size, uint shade, float turn = 0) => painter.Turned(
        sprite, (sprite.Pivot - sprite.Size / 2) * new Vector2(1, -1) * Unit * size, Unit * size, turn, shade);
}
