using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Of each pair of clips, has the one played that suits the picture's shape, whichever is asked for.</summary>
public sealed class ChangeAnimationRuntime(
    Animator animator, params (string PortraitClip, string LandscapeClip)[] clipOverrides) : Component
{
    protected override void OnShow()
    {
        Listen(Host.View.Changed, ChangeClips);
        ChangeClips();
    }

    private void ChangeClips()
    {
        foreach (var (portrait, landscape) in clipOverrides)
            animator.Overrides[portrait] = animator.Overrides[landscape] = Host.View.IsPortrait ? portrait : landscape;
    }
}
