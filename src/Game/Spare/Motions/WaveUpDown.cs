using System.Numerics;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Lets its object sink by 0.2 of the world's units and rise again, without end.</summary>
public sealed class WaveUpDown : Component
{
    protected override void OnFirstFrame() =>
        Object.MoveWorldTo(Object.WorldPosition - new Vector2(0, 0.2f), 2)
            .SetEase(Ease.InOutSine).SetLoops(-1, back: true);
}
