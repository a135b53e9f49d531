/*
 * Multiplies the player's current speed by a factor on the first frame, so 1.5 with a factor of 2
 * becomes 3.
 */
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Multiplies the speed of clips, once.</summary>
public sealed class Disco_rotate(Animator animator, double rotateSpeed) : Component
{
    protected override void OnFirstFrame() => animator.Player.Speed *= rotateSpeed;
}
