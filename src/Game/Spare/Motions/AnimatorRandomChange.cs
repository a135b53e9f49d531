using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>
/// What the clips of a plant call: mostly its first clip, now and then any, and its leaves and their glow.
/// </summary>
public sealed class AnimatorRandomChange(Animator animator, params string[] animationStateName) : Component
{
    /// <summary>One of these is drawn; 0 means the first clip.</summary>
    public IReadOnlyList<int> RandomAnimation { get; init; } = [0, 0, 0, 0, 0, 0, 0, 0, 0, 1];

    public List<GameObject> LeafParticles { get; } = [];

    public List<GameObject> LeafGlowParticles { get; } = [];

    public void CallRandomAnimation() => animator.Play(
        Host.Effects.Pick(RandomAnimation) == 0 ? animationStateName[0] : Host.Effects.Pick(animationStateName));

    public void Activateparticles() => LeafParticles.ForEach(leaves => leaves.IsOn = true);

    public void ActiveGlow()
    {
        Cancel(nameof(ActiveGlow));
        After(0.5, () => LeafGlowParticles.ForEach(glow => glow.IsOn = true), nameof(ActiveGlow));
    }
}
