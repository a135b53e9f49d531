using System.Numerics;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>
/// Keeps its object unseen for a moment and then plays its clip "Enter". Without an animator it does nothing.
/// </summary>
public sealed class PopUp_image_animation(double initDelay = 0.5, bool animateOnEnable = true) : Component
{
    private bool _hasEntered;

    public void TriggerState(string state) => Object.Get<Animator>()?.Play(state);

    protected override void OnShow()
    {
        if (Object.Get<Animator>() is null)
            return;
        Object.Scale = Vector2.Zero;
        if (animateOnEnable || !_hasEntered)
            After(initDelay, () => TriggerState("Enter"), nameof(initDelay));
        _hasEntered = true;
    }

    protected override void OnHide() => Cancel(nameof(initDelay));
}
