using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Gifts.Windows;

/// <summary>The three boxes of an event side by side: each with its level, or open and ticked off.</summary>
internal sealed class GiftShelf : UiImage
{
    private const float Pitch = 164;

    /// <param name="parent">What it stands on.</param>
    /// <param name="levels">The levels that earn them; 0 for one that was claimed.</param>
    public GiftShelf(GameObject parent, IReadOnlyList<int> levels)
        : base(parent, "ui/well")
    {
        Size = new(Panel.ContentWidth, 220);
        foreach (var (i, level) in levels.Index())
        {
            var gift = new LevelGiftEventRewards(level, (GiftboxType)i, []);
            var (x, size) = ((i - 1) * Pitch, 116 + 18 * i);
            var stand = new UiRect(this, "Gift").Place(At.Bottom, x, 62 + size / 2f);
            Window.Of(parent)?.Motion.AddPop(
                new UiImage(stand, gift.Picture(level == 0 ? "open" : "closed")) { Size = new(size) });
            if (level == 0)
            {
                _ = new Shine(stand, size * 1.5f);
                new UiImage(this, "ui/check") { Size = new(56) }.Place(At.Bottom, x, 38);
            }
            else
            {
                new UiText(this, Texts.Get("txt_level", gift.ShownLevel), Ink.Plain)
                { Size = new(Pitch - 12, 44), LeastSize = 20 }
                    .Place(At.Bottom, x, 36);
            }
        }
    }
}
