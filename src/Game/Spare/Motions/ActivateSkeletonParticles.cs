using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>
/// Switches the particles of a figure for its clips, and hides a thing when the clip of its name starts.
/// </summary>
public sealed class ActivateSkeletonParticles(Animator animator, params GameObject[] particleObj) : Component
{
    public Dictionary<string, GameObject> ObjToDeactivateOnAnimStart { get; } = [];

    public void ActivateParticle(int particleIndex) => particleObj[particleIndex].IsOn = true;

    public void DeActivateParticle(int particleIndex) => particleObj[particleIndex].IsOn = false;

    protected override void OnShow() =>
        Listen(animator.Started, clip => ObjToDeactivateOnAnimStart.GetValueOrDefault(clip)?.IsOn = false);
}
