using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The host of the game, standing on his feet and breathing.</summary>
public sealed class Marlo : UiImage
{
    /// <param name="parent">What he stands on; his place is that of his feet.</param>
    /// <param name="mood">"greeting", "cheering" or "sad".</param>
    /// <param name="height">How tall the picture is.</param>
    public Marlo(GameObject parent, string mood, float height)
        : base(parent, "ui/mascot-" + mood)
    {
        Size = new(height);
        Pivot = new(0.5f, 0.08f);
        this.ScaleTo(new Vector2(1.01f, 0.98f), 0.9).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }
}
