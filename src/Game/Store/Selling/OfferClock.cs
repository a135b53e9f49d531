using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>The time that an offer has left, on a plate with a watch.</summary>
public sealed class OfferClock : UiImage
{
    public OfferClock(GameObject parent, Func<TimeSpan> left)
        : base(parent, "ui/progress-frame")
    {
        Size = new(184, 46);
        new UiImage(this, "shop/clock") { Size = new(56) }.Place(At.Left, 14, 4);
        new CountdownText(this, left, Ink.Plain with { Colour = Ink.Cream }, new(134, 40)).Place(At.Middle, 17, 1);
    }
}
