using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Lets clips run ever faster, anew each time its object shows.</summary>
public sealed class Ani_speed(Animator animator) : Beat(Frame, Frame)
{
    protected override void OnShow()
    {
        animator.Player.Speed = 1.5;
        base.OnShow();
    }

    protected override void Tick() => animator.Player.Speed += 0.02;
}
