namespace Marrowbloom.Engine.Tasks;

/// <summary>What a task waits for when it yields. All times are game seconds.</summary>
public readonly struct Wait
{
    private Wait(Kind what) => What = what;

    internal enum Kind
    {
        Frame,
        Seconds,
        Until,
        Task,
    }

    /// <summary>The next step.</summary>
    public static Wait Frame => default;

    internal Kind What { get; }

    internal double Time { get; private init; }

    internal Func<bool>? Test { get; private init; }

    internal GameTask? Other { get; private init; }

    /// <summary>So many game seconds; 0 is the next step.</summary>
    public static Wait Seconds(double seconds) =>
        seconds <= 0 ? default : new(Kind.Seconds) { Time = seconds };

    /// <summary>Goes on at once if the test holds, else in the first step in which it does.</summary>
    public static Wait Until(Func<bool> test) => new(Kind.Until) { Test = test };

    /// <summary>
    /// Goes on in the very step in which the other task ends. If that one is stopped, the waiting one ends too.
    /// </summary>
    public static Wait For(GameTask task) => new(Kind.Task) { Other = task };
}
