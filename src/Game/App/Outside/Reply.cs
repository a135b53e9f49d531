namespace Marrowbloom.Game.App.Outside;

/// <summary>What came back from outside: a value or an error text.</summary>
public readonly struct Reply<T>
{
    private readonly T _value;

    private Reply(T value, string? error) => (_value, Error) = (value, error);

    /// <summary>For the log, never for the player; none when all went well.</summary>
    public string? Error { get; }

    public bool IsOk => Error is null;

    /// <summary>The condition of an update did not hold, and nothing was changed.</summary>
    public bool IsRefused => Error == Answer.Refused;

    public T Value => IsOk ? _value : throw new InvalidOperationException($"the reply is an error: {Error}");

    public static Reply<T> Of(T value) => new(value, null);

    public static Reply<T> Failed(string error) => new(default!, error);

    public override string ToString() => Error ?? $"{_value}";
}
