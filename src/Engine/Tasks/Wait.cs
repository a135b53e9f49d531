namespace Marrowbloom.Engine.Tasks;

/// <summary>What a task waits for when it yields. All times are game seconds.</summary>
public readonly struct Wait
{
    /// <summary>The next step.</summary>
    public static Wait Frame => default;

    internal double Time { get; private init; }

    // a test, steps or a task; none: time. PERF: one reference for all, since every waiting task carries it
    internal object? On { get; private init; }

    /// <summary>So many game seconds; 0 is the next step.</summary>
    public static Wait Seconds(double seconds) => new() { Time = seconds };

    /// <summary>Goes on at once if the test holds, else in the first step in which it does.</summary>
    public static Wait Until(Func<bool> test) => new() { On = test };

    /// <summary>Runs these steps as a task of the same owner, and waits for it.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new() { On = steps };

    /// <summary>
    /// Goes on in the very step in which the other task ends. If that one is stopped, the waiting one ends too.
    /// </summary>
    public static Wait For(GameTask task) => new() { On = task };
}
