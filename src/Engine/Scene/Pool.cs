using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Scene;

/// <summary>
/// Objects that are used again. They live below one home, and end with it. What comes from <see cref="Take"/> is as
/// good as new once its own <paramref name="reset"/> has run; <see cref="Give"/> ends what the object runs, as
/// destroying would.
/// </summary>
/// <param name="home">The parent of all that rest.</param>
/// <param name="make">Makes one more below the home.</param>
/// <param name="reset">Brings an object back to how it began; place, look and order are reset already.</param>
public sealed class Pool<T>(GameObject home, Func<GameObject, T> make, Action<T>? reset = null)
    where T : GameObject
{
    private readonly Queue<(T Thing, double Given)> _resting = new();

    /// <summary>Makes so many in advance, for moments that should cost no memory.</summary>
    public void Fill(int count)
    {
        for (var i = 0; i < count; i++)
            Give(make(home));
    }

    public T Take()
    {
        // what was given back in this step may still be on somebody's mind
        while (_resting.TryPeek(out var next) && next.Given < home.Host.Clock.Game)
        {
            var thing = _resting.Dequeue().Thing;
            if (!thing.IsAlive)
                continue;
            thing.Rests = false;
            Reset(thing);
            thing.IsOn = true;
            return thing;
        }

        var made = make(home);
        reset?.Invoke(made);
        return made;
    }

    /// <summary>Takes an object back. A second time does nothing.</summary>
    public void Give(T thing)
    {
        if (thing.Rests || !thing.IsAlive)
            return;
        thing.Rests = true;
        thing.EndLife();
        thing.MoveBelow(home);
        _resting.Enqueue((thing, home.Host.Clock.Game));
    }

    private void Reset(T thing)
    {
        (thing.Position, thing.Depth, thing.Turn, thing.Scale) = (Vector2.Zero, 0, 0, Vector2.One);
        (thing.Alpha, thing.Tint) = (1, Colour.White);
        reset?.Invoke(thing);
    }
}
