using System.Numerics;

namespace Marrowbloom.Board.View;

/// <summary>How a gesture holds a piece at one moment, on top of its place.</summary>
internal readonly record struct Pose(
    Vector2 Offset, Vector2 Scale, float Turn = 0, float Alpha = 1, bool IsOver = false)
{
    public static readonly Pose Still = new(Vector2.Zero, Vector2.One);

    private static readonly Pose Gone = Still with { Scale = Vector2.Zero, IsOver = true };

    /// <param name="gesture">What it does.</param>
    /// <param name="time">Seconds since it began; below 0: it has not yet.</param>
    /// <param name="strength">How much of it, usually up to 1.</param>
    public static Pose Of(Gesture gesture, float time, float strength) => gesture switch
    {
        Gesture.Appear when time < 0 => Still with { Scale = Vector2.Zero },
        _ when time < 0 => Still,
        Gesture.Land => Land(time / 0.34f, strength),
        Gesture.Pop => Pop(time / 0.17f),
        Gesture.Gather => Gather(time / strength),
        Gesture.Appear => Appear(time / 0.38f),
        Gesture.Dwindle => Dwindle(time / 0.3f),
        Gesture.Refuse when time < 0.3f => Still with { Turn = MathF.Sin(time * 42) * (0.3f - time) * 34 },
        Gesture.Tremble when time < strength => Tremble(time / strength),
        Gesture.Sway => Still with
        {
            Turn = MathF.Sin(time * 11 + strength) * 6,
            Scale = new(1 + 0.03f * MathF.Sin(time * 7 + strength)),
        },
        Gesture.Breathe => Still with { Scale = new(1 + 0.045f * (1 - MathF.Cos(time * 4.2f))) },
        Gesture.Whirl when time < strength => Whirl(time / strength),
        Gesture.Turn when time < strength => Turned(time / strength),
        Gesture.Held => Still with { Scale = new(1.3f + 0.05f * MathF.Sin(time * 6)), Turn = 4 * MathF.Sin(time * 5) },
        Gesture.Fly when time < strength =>
            Still with { Scale = new(1 + 0.45f * MathF.Sin(time / strength * MathF.PI)) },
        Gesture.Push when time < 0.5f => Still with { Scale = new(1 + 0.3f * MathF.Sin(time * 2 * MathF.PI)) },
        Gesture.Ride when time < 0.5f => Ride(MathF.Sin(time * MathF.Tau), strength),
        Gesture.Wobble when time < 0.35f => Still with { Turn = MathF.Sin(time * 43) * (0.35f - time) * 26 * strength },
        Gesture.Linger => time < strength ? Still : Gone,
        _ => Still with { IsOver = true },
    };

    // stands on its foot while it gives way
    private static Pose Land(float share, float strength)
    {
        if (share >= 1)
            return Still with { IsOver = true };
        var squash = MathF.Sin(share * MathF.PI * 2.2f) * (1 - share) * (1 - share) * 0.2f * strength;
        return Still with { Scale = new(1 + squash * 0.8f, 1 - squash), Offset = new(0, -squash * 0.46f) };
    }

    private static Pose Pop(float share) => share switch
    {
        >= 1 => Gone,
        < 0.4f => Still with { Scale = new(1 + share * 0.55f) },
        _ => Still with { Scale = new(1.22f * (1 - (share - 0.4f) / 0.6f)), Alpha = 1.4f - share },
    };

    private static Pose Gather(float share) =>
        share >= 1 ? Gone : Still with { Scale = new(1 + 0.16f * MathF.Sin(share * MathF.PI) - 0.25f * share) };

    private static Pose Appear(float share)
    {
        if (share >= 1)
            return Still with { IsOver = true };
        var swing = 1 - MathF.Pow(1 - share, 3) * MathF.Cos(share * 9);
        return Still with { Scale = new(swing), Turn = (1 - share) * -14 };
    }

    private static Pose Dwindle(float share) =>
        share >= 1 ? Appear(share - 1) : Still with { Scale = new((1 - share) * (1 - share)) };

    private static Pose Ride(float height, float angle) =>
        new(new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * 0.22f * height, new(1 + 0.3f * height));

    private static Pose Whirl(float share) =>
        Still with { Scale = new(1 + 0.4f * MathF.Min(1, share * 5)), Turn = 1400 * share * share };

    private static Pose Turned(float share)
    {
        var eased = share * share * (3 - 2 * share);
        return Still with { Scale = new(1 - 0.2f * MathF.Sin(share * MathF.PI)), Turn = -360 * eased };
    }

    private static Pose Tremble(float share) => new(
        new Vector2(MathF.Sin(share * 47), MathF.Cos(share * 39)) * 0.035f * share,
        new Vector2(1 + 0.2f * share),
        MathF.Sin(share * 33) * 4 * share);
}
