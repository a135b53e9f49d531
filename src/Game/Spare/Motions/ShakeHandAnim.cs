using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Rocks its object by two degrees, without end.</summary>
public sealed class ShakeHandAnim : Component
{
    protected override void OnFirstFrame() => Object.TurnTo(2, 1).SetLoops(-1, back: true);
}
