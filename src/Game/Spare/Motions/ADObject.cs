using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Shows its object's first child after a while: for a video button that should come late.</summary>
public sealed class ADObject(double delay) : Component
{
    protected override void OnShow() => After(delay, () => Object.Children[0].IsOn = true);
}
