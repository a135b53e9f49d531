using System.Numerics;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Particles;

/// <summary>
/// Plays effects by name below one home, in whose units they are drawn, and keeps them for the next time. A name that
/// nobody knows plays nothing and is told to the log once.
/// </summary>
public sealed class EffectPlayer(GameObject home, IReadOnlyDictionary<string, EffectKind> kinds)
{
    private readonly Dictionary<string, Pool<Effect>?> _pools = [];

    /// <param name="owner">Who plays it: it ends with this one.</param>
    /// <param name="name">Its name among the kinds.</param>
    /// <param name="place">Where, in the world.</param>
    /// <param name="follow">An object that it keeps its distance to.</param>
    public Effect? Play(WorkOwner owner, string name, Vector2 place, GameObject? follow = null)
    {
        if (PoolOf(name) is not { } pool || !owner.IsAlive || !home.IsAlive)
            return null;
        var effect = pool.Take();
        effect.Play(pool, owner, place, follow);
        return effect;
    }

    /// <summary>Makes so many of an effect in advance, so that its first times cost no memory.</summary>
    public void Prepare(string name, int count) => PoolOf(name)?.Fill(count);

    private Pool<Effect>? PoolOf(string name) =>
        _pools.TryGetValue(name, out var pool) ? pool : _pools[name] = MakePool(name);

    private Pool<Effect>? MakePool(string name)
    {
        if (kinds.TryGetValue(name, out var kind))
            return new Pool<Effect>(home, home => new Effect(home, name, kind));
        home.Host.Log($"There is no effect '{name}'.");
        return null;
    }
}
