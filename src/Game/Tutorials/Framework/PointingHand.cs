using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>The hand that taps what the player is to tap.</summary>
internal sealed class PointingHand : UiImage
{
    /// <param name="parent">What it stands in.</param>
    /// <param name="place">Where its finger taps.</param>
    /// <param name="size">How tall it is, in the parent's units.</param>
    public PointingHand(GameObject parent, Vector2 place, float size)
        : base(parent, "ui/hand")
    {
        Size = new(size);
        Pivot = new(0.32f, 0.86f);
        Position = place;
        Alpha = 0;
        this.FadeTo(1, 0.12);
        Scale = new(1.12f);
        this.ScaleTo(0.94f, 0.42).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }
}
