namespace Marrowbloom.Engine.Scene;

/// <summary>Remembers an object across waits: reads null once it was destroyed or went back to its pool.</summary>
public readonly struct Ref<T>(T? target)
    where T : GameObject
{
    private readonly int _life = target?.Life ?? 0;

    public T? Value => target is not null && target.Life == _life && target.IsAlive ? target : null;

    public static implicit operator Ref<T>(T? target) => new(target);
}
