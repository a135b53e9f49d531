using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>One step of a fixed order.</summary>
/// <param name="Name">What it does, for whoever reads the order.</param>
/// <param name="Act">Acts at once and returns nothing, or returns the task that the order waits for.</param>
internal sealed record TurnStep(string Name, Func<IEnumerator<Wait>?> Act)
{
    /// <summary>Runs an order of steps from the first to the last.</summary>
    public static IEnumerator<Wait> RunAll(GamePlay level, TurnStep[] steps)
    {
        foreach (var step in steps)
        {
            if (step.Act() is { } task)
                yield return Wait.For(level.Run(task));
        }
    }
}
