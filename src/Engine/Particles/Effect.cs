using System.Numerics;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Particles;

/// <summary>
/// An effect that plays. It is seen while its owner is shown, ends with it, and may follow an object without hanging
/// below it. After its life it is used again: keep it as <see cref="Ref{T}"/>.
/// </summary>
public sealed class Effect : GameObject
{
    private readonly EffectKind _kind;
    private readonly Action _end;
    private Ref<GameObject> _followed;
    private Vector2 _offset;
    private Hold? _hold;

    internal Effect(GameObject home, string name, EffectKind kind)
        : base(home, name)
    {
        _kind = kind;
        _end = Stop;
        foreach (var spray in kind.Sprays)
            new SprayObject(this, spray);
        kind.Build?.Invoke(this);
    }

    protected internal override bool IsSeen => _hold is { IsOver: false } && _hold.Owner.IsShown;

    protected internal override Vector2 LocalPlace
    {
        get
        {
            if (_followed.Value is { } followed)
                Position = Parent!.ToLocal(followed.WorldPosition) + _offset;
            return Position;
        }
    }

    /// <summary>Ends it before its time.</summary>
    public void Stop() => _hold?.Stop();

    internal void Play(Pool<Effect> pool, WorkOwner owner, Vector2 place, GameObject? follow)
    {
        (Order, Depth) = (_kind.Order, _kind.Depth);
        Position = Parent!.ToLocal(place);
        _followed = follow;
        _offset = follow is null ? Vector2.Zero : Position - Parent.ToLocal(follow.WorldPosition);
        foreach (var child in Children)
            (child as SprayObject)?.Restart();
        _hold = new Hold(this, pool, owner);
        owner.Adopt(_hold);
        After(_kind.Life, _end);
    }

    /// <summary>Ties the effect to the life of its owner.</summary>
    private sealed class Hold(Effect effect, Pool<Effect> pool, WorkOwner owner) : Work(owner)
    {
        internal override bool EndsOnHide => false;

        private protected override void OnStop() => pool.Give(effect);
    }
}
