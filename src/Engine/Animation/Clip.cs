using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Engine.Animation;

/// <summary>
/// A movement of a thing and its parts, written once and shared by all of them: keys in time for each part, and calls
/// on the way. It holds no state; <see cref="ClipPlayer{T}"/> plays it.
/// </summary>
/// <param name="seconds">How long it is.</param>
public sealed class Clip<T>(double seconds)
    where T : GameObject
{
    private readonly List<Action<T, float>> _tracks = [];
    private readonly List<(double At, Action<T> Call)> _events = [];

    public double Seconds { get; } = Math.Max(seconds, 0.001);

    /// <summary>Begins anew at its end, until another clip is played.</summary>
    public bool Loops { get; init; }

    /// <summary>What follows it; without it the player's own default clip does.</summary>
    public Clip<T>? Next { get; init; }

    /// <summary>While it plays, requests for other clips are dropped.</summary>
    public bool IsFirm { get; init; }

    /// <summary>How parts move from key to key.</summary>
    public Ease Ease { get; init; } = Ease.InOutSine;

    internal IReadOnlyList<(double At, Action<T> Call)> Events => _events;

    public Clip<T> Move(Func<T, GameObject> part, params (double At, float X, float Y)[] keys) =>
        Add(keys, (thing, value) => part(thing).Position = value);

    public Clip<T> Scale(Func<T, GameObject> part, params (double At, float X, float Y)[] keys) =>
        Add(keys, (thing, value) => part(thing).Scale = value);

    /// <summary>Turns a part to degrees, counter-clockwise.</summary>
    public Clip<T> Turn(Func<T, GameObject> part, params (double At, float Degrees)[] keys) =>
        Change((thing, degrees) => part(thing).Turn = degrees, keys);

    public Clip<T> Fade(Func<T, GameObject> part, params (double At, float Alpha)[] keys) =>
        Change((thing, alpha) => part(thing).Alpha = alpha, keys);

    /// <summary>Shows one picture after the other.</summary>
    public Clip<T> Show(Func<T, SpriteObject> part, params (double At, string Picture)[] keys)
    {
        _tracks.Add((thing, time) =>
        {
            var key = Array.FindLastIndex(keys, key => key.At <= time);
            part(thing).Sprite = thing.Host.Assets.Sprite(keys[Math.Max(key, 0)].Picture);
        });
        return this;
    }

    /// <summary>Runs any number through the keys.</summary>
    public Clip<T> Change(Action<T, float> write, params (double At, float Value)[] keys) =>
        Add([.. keys.Select(key => (key.At, key.Value, 0f))], (thing, value) => write(thing, value.X));

    /// <summary>Calls at a moment of each lap, also without a window.</summary>
    public Clip<T> At(double time, Action<T> call)
    {
        _events.Add((time, call));
        return this;
    }

    internal void Pose(T thing, double time)
    {
        foreach (var track in _tracks)
            track(thing, (float)time);
    }

    private Clip<T> Add((double At, float X, float Y)[] keys, Action<T, Vector2> write)
    {
        if (keys.Length == 0)
            throw new ArgumentException("a track needs a key", nameof(keys));
        _tracks.Add((thing, time) => write(thing, Between(keys, time)));
        return this;
    }

    private Vector2 Between((double At, float X, float Y)[] keys, double time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].At <= time)
            next++;
        var to = keys[Math.Min(next, keys.Length - 1)];
        var from = keys[Math.Max(next - 1, 0)];
        var share = to.At > from.At ? (float)Ease.At((time - from.At) / (to.At - from.At)) : 1;
        return Vector2.Lerp(new(from.X, from.Y), new(to.X, to.Y), share);
    }
}
