using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Game.App.Places;

/// <summary>How the steps of a flow are added and taken.</summary>
public static class FlowSteps
{
    /// <summary>Adds a step for which the flow need not wait.</summary>
    public static void AddAtOnce<T>(this Place<FlowStep<T>> place, Action<T> step) => place.Add(subject =>
    {
        step(subject);
        return null;
    });

    /// <summary>
    /// The waits of all steps, one step after the other. The flow yields them as its own, so its end ends them.
    /// </summary>
    public static IEnumerable<Wait> Waits<T>(this Place<FlowStep<T>> place, T subject)
    {
        foreach (var step in place)
        {
            using var task = step(subject);
            while (task?.MoveNext() == true)
                yield return task.Current;
        }
    }
}
