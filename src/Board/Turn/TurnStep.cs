using Marrowbloom.Board.Elements;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// One step of a fixed order: it acts at once and returns nothing, or returns the task that the order waits for.
/// </summary>
/// <param name="Crew">The crew whose step it is; a level without that crew skips it.</param>
/// <param name="Act">Is given the level and that crew.</param>
internal sealed record TurnStep(Type? Crew, Func<GamePlay, Crew?, IEnumerator<Wait>?> Act)
{
    public static TurnStep Awaits(Func<GamePlay, IEnumerator<Wait>?> act) => new(null, (level, _) => act(level));

    public static TurnStep Awaits<T>(Func<T, IEnumerator<Wait>?> act)
        where T : Crew => new(typeof(T), (_, crew) => act((T)crew!));

    public static TurnStep Does(Action<GamePlay> act) => Awaits(level =>
    {
        act(level);
        return null;
    });

    public static TurnStep Does<T>(Action<T> act)
        where T : Crew => Awaits<T>(crew =>
        {
            act(crew);
            return null;
        });

    /// <summary>
    /// Runs an order of steps from the first to the last. PERF: it costs a task only from the first step on that waits.
    /// </summary>
    /// <returns>The rest of the order, to be run and waited for; nothing when all is done.</returns>
    public static IEnumerator<Wait>? RunAll(GamePlay level, TurnStep[] steps, int from = 0)
    {
        for (var i = from; i < steps.Length; i++)
        {
            var crew = steps[i].Crew is { } type ? level.Elements.FindCrew(type) : null;
            if ((steps[i].Crew is null || crew is not null) && steps[i].Act(level, crew) is { } task)
                return GoOn(level, steps, i + 1, task);
        }

        return null;
    }

    private static IEnumerator<Wait> GoOn(GamePlay level, TurnStep[] steps, int next, IEnumerator<Wait> task)
    {
        yield return Wait.For(task);
        if (RunAll(level, steps, next) is { } rest)
            yield return Wait.For(rest);
    }
}
