using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Golden rays that turn behind a picture. Behind a whole window stands a <see cref="Sunburst"/>.</summary>
public sealed class Shine : UiImage
{
    /// <summary>The drawing on the page of the shop's pictures.</summary>
    public const string OfShop = "shop/rays";

    public Shine(GameObject parent, float size, string drawing = "icons/trophy-burst")
        : base(parent, drawing)
    {
        Size = new(size);
        SetSiblingIndex(0);
        this.TurnBy(-360, 36).SetEase(Ease.Linear).SetLoops(-1);
    }
}
