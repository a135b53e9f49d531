using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>Rings and sparks that draw the eye to the level that comes next.</summary>
internal sealed class LevelMarker : UiRect
{
    /// <summary>How far it stands above the middle of its level.</summary>
    public const float Rise = 35;

    private const double RingTime = 2.4;
    private const float RingWidth = 150;

    private static readonly Spray Sparks = new()
    {
        Pictures = ["ui/star-full"],
        Count = 7,
        Over = 2.1f,
        Loops = true,
        Life = (1.2f, 2),
        Speed = (14, 34),
        Angle = (40, 140),
        Area = new(120, 50),
        Size = (10, 20),
        Growth = 0.4f,
        Spin = (-90, 90),
    };

    public LevelMarker(GameObject parent)
        : base(parent)
    {
        Anchor = At.BottomLeft;
        AddRing(delay: 0);
        AddRing(delay: RingTime / 2);
        _ = new SprayObject(this, Sparks);
    }

    private void AddRing(double delay)
    {
        var ring = new UiImage(this, "ui/ring")
        {
            Size = new(RingWidth, RingWidth * 0.94f),
            Position = new(0, -Rise),
            Scale = new(0.7f),
            Alpha = 0.6f,
        };
        ring.ScaleTo(1.35f, RingTime).SetEase(Ease.OutQuad).SetDelay(delay).SetLoops(-1);
        ring.FadeTo(0, RingTime).SetEase(Ease.InQuad).SetDelay(delay).SetLoops(-1);
    }
}
