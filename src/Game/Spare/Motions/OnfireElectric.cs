using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Lets sparks burst again every three seconds.</summary>
public sealed class OnfireElectric(SprayObject sparks) : Beat(3, 3)
{
    protected override void Tick() => sparks.Restart();
}
