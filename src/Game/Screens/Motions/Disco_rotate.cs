using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Motions;

/// <summary>Multiplies the speed of clips, once.</summary>
public sealed class Disco_rotate(Animator animator, double rotateSpeed) : Component
{
    protected override void OnFirstFrame() => animator.Player.Speed *= rotateSpeed;
}
