using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Hides and shows another object, half a second each.</summary>
public sealed class BlinkImage(GameObject imgBlink) : Beat(0.5, 0.5)
{
    protected override void Tick() => imgBlink.IsOn = !imgBlink.IsOn;
}
