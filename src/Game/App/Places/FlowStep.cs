using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Game.App.Places;

/// <summary>
/// An area's step in another's flow: a task that the flow waits for, or nothing if there is nothing to wait for.
/// </summary>
public delegate IEnumerator<Wait>? FlowStep<in T>(T subject);
