using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Board.View;

/// <summary>
/// What flies between the board and the display in front of all else: collected things to their goals, and the light of
/// moves that are left back to the board. It has the board's own units.
/// </summary>
internal sealed class FlightLayer(GameObject parent) : GameObject(parent)
{
    /// <summary>Seconds that something hops with joy before it takes off.</summary>
    public const double HopTime = 0.6;

    /// <summary>Seconds that the light of a move is on its way.</summary>
    public const double ShotTime = 0.8;

    private const double FlightTime = 0.62;
    private const double SlowFlightTime = 0.9;
    private const double Gap = 0.05;
    private const double LongestWait = 0.5;
    private const int Sparks = 7;
    private const float Swell = 0.2f;

    private static readonly Colour Gold = Colour.Hex("#FFE27A");

    private readonly Sprite _glow = parent.Host.Assets.SpriteOrBlank("effects/glow");
    private readonly Sprite _spark = parent.Host.Assets.SpriteOrBlank("effects/spark");
    private readonly List<Flight> _flights = new(32);
    private double _lastStart;

    /// <summary>Something has arrived at its goal.</summary>
    public Signal<GoalKind> Landed { get; } = new();

    /// <summary>A curve has ended that names an effect.</summary>
    public Signal<(string Effect, Vector2 Place)> Splashed { get; } = new();

    /// <summary>
    /// Sends a picture to a goal, one after the other if several start at once; after a while the row begins anew.
    /// </summary>
    public void Send(Sprite? picture, Vector2 from, Vector2 to, double delay, GoalKind kind)
    {
        var first = Host.Clock.Game + delay;
        var next = _lastStart + Gap;
        _lastStart = next > first && next <= first + LongestWait ? next : first;
        _flights.Add(new(picture, from, to, _lastStart, FlightTime, kind));
    }

    /// <summary>Sends something precious: it hops, then flies slowly and large.</summary>
    public void SendHopping(Sprite? picture, Vector2 from, Vector2 to, GoalKind kind) =>
        _flights.Add(new(picture, from, to, Host.Clock.Game + HopTime, SlowFlightTime, kind) { Growth = 0.9f });

    /// <summary>Sends a light without a goal.</summary>
    public void Shoot(Vector2 from, Vector2 to, Colour hue) =>
        _flights.Add(new(null, from, to, Host.Clock.Game, ShotTime, null) { Hue = hue });

    /// <summary>Sends something from cell to cell, in a bow that rises.</summary>
    public void Toss(Sprite? picture, Vector2 from, Vector2 to, double seconds, double delay) =>
        _flights.Add(new(picture, from, to, Host.Clock.Game + delay, seconds, null)
        {
            Shrinks = 0,
            Rise = Host.Effects.Next(1.2f, 2.2f),
        });

    /// <summary>Sends something along a curve, to a place or into a figure.</summary>
    public void Follow(
        Curve curve, Sprite? picture, Vector2 from, Vector2 to, double seconds, double delay, Figure? into = null) =>
        _flights.Add(new(picture, from, to, Host.Clock.Game + delay, seconds, null)
        {
            Curve = curve,
            Bend = curve.DrawBend(from, to, !Host.View.IsPortrait, Host.Effects),
            Growth = curve.Growth,
            Shrinks = curve.Shrinks,
            Into = into,
        });

    /// <summary>Lets land what has arrived.</summary>
    public void Step()
    {
        for (var i = 0; i < _flights.Count; i++)
        {
            var flight = _flights[i];
            if (Host.Clock.Game < flight.Start + flight.Seconds)
                continue;
            _flights.RemoveAt(i--);
            if (flight.Kind is { } kind)
                Landed.Emit(kind);
            flight.Into?.OnReached();
            for (var splash = 0; splash < flight.Curve?.Splashes.Count; splash++)
                Splashed.Emit((flight.Curve.Splashes[splash], flight.To));
        }
    }

    protected override void Draw(Painter painter)
    {
        var now = Host.Clock.Game;
        foreach (var flight in _flights)
        {
            var share = (float)((now - flight.Start) / flight.Seconds);
            if (share is >= 0 and <= 1)
                Draw(painter, flight, share);
            else if (share < 0 && flight is { Growth: > Swell, Curve: null, Picture: { } picture })
                DrawHop(painter, picture, flight.From, 1 - (float)((flight.Start - now) / HopTime));
        }
    }

    // down into the knees, up, and down again
    private void DrawHop(Painter painter, Sprite picture, Vector2 place, float share)
    {
        var height = share < 0.2f ? -0.06f * MathF.Sin(share * 5 * MathF.PI)
            : 0.5f * MathF.Sin((share - 0.2f) / 0.8f * MathF.PI);
        var tilt = 10 * MathF.Sin(share * MathF.Tau);
        painter.Turned(
            picture, place + new Vector2(0, height), 1 / SpriteObject.PictureUnits, tilt, painter.Shade(Tint));
    }

    private void Draw(Painter painter, in Flight flight, float share)
    {
        for (var i = Sparks; i > 0; i--)
        {
            var behind = share - i * 0.035f;
            if (behind <= 0)
                continue;
            var fade = 1 - i / (Sparks + 1f);
            var size = (flight.Picture is null ? 0.5f : 0.36f) * fade;
            painter.Turned(_spark, flight.At(behind), size / SpriteObject.PictureUnits, i * 40,
                painter.Shade(flight.Hue.WithAlpha(fade), isLight: true));
        }

        var place = flight.At(share);
        painter.Turned(_glow, place, (flight.Picture is null ? 0.9f : 1.3f) / _glow.Size.X, 0,
            painter.Shade(flight.Hue.WithAlpha(0.45f), isLight: true));
        if (flight.Picture is null)
            return;
        var swell = 1 + flight.Growth * MathF.Sin(share * MathF.PI) - flight.Shrinks * share;
        painter.Turned(
            flight.Picture, place, swell / SpriteObject.PictureUnits, flight.TurnAt(share), painter.Shade(Tint));
    }

    private readonly record struct Flight(
        Sprite? Picture, Vector2 From, Vector2 To, double Start, double Seconds, GoalKind? Kind)
    {
        public Colour Hue { get; init; } = Gold;

        /// <summary>How much larger it is half-way.</summary>
        public float Growth { get; init; } = Swell;

        /// <summary>How much smaller it is at the end.</summary>
        public float Shrinks { get; init; } = 0.4f;

        /// <summary>How much higher its bow is drawn.</summary>
        public float Rise { get; init; }

        /// <summary>The curve that it follows in place of the bow, with the bend that was drawn for it.</summary>
        public Curve? Curve { get; init; }

        public Vector2 Bend { get; init; }

        public Figure? Into { get; init; }

        public float TurnAt(float share)
        {
            if (Curve?.Turn is not { } more)
                return Curve is null ? MathF.Sin(share * MathF.PI) * 20 : 0;
            var heading = At(share + 0.01f) - At(share);
            return float.RadiansToDegrees(MathF.Atan2(heading.Y, heading.X)) + more;
        }

        // out of the board in a bow, faster and faster
        public Vector2 At(float share)
        {
            if (Curve is not null)
                return Curve.At(
                    From, Into is not null && Into.Holder.Figure == Into ? Into.Holder.Rest : To, Bend, share);
            share = (float)Ease.InOutQuad.At(share);
            var way = To - From;
            var bow = From + way * 0.25f + new Vector2(-way.Y, way.X) * (way.X > 0 ? 0.22f : -0.22f)
                + new Vector2(0, Rise);
            return Vector2.Lerp(Vector2.Lerp(From, bow, share), Vector2.Lerp(bow, To, share), share);
        }
    }
}
