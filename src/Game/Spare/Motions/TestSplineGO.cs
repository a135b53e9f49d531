/*
 * Rebuilds the strip's nine points at each step of a tween, scaled from 5 % to full size about the
 * origin in half a second; at a share of 0.5, (5, -5) lies at (2.5, -2.5).
 */
using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Unfolds a bolt along a spiral each time it shows.</summary>
public sealed class TestSplineGO(StripObject lightning) : Component
{
    private static readonly Vector2[] PathPoints =
        [new(0, 0), new(5, 0), new(5, -5), new(0, -5), new(-5, -5), new(-5, 0), new(-5, 5), new(0, 5), new(5, 5)];

    protected override void OnShow() => Count(0.05, 1, 0.5, share =>
    {
        lightning.Points.Clear();
        foreach (var point in PathPoints)
            lightning.Points.Add(point * (float)share);
    }).SetEase(Ease.Linear);
}
