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

    /// <summary>Runs an order of steps from the first to the last.</summary>
    public static IEnumerator<Wait> RunAll(GamePlay level, TurnStep[] steps)
    {
        foreach (var step in steps)
        {
            var crew = step.Crew is null ? null : level.Elements.FindCrew(step.Crew);
            if ((step.Crew is null || crew is not null) && step.Act(level, crew) is { } task)
                yield return Wait.For(level.Run(task));
        }
    }
}
