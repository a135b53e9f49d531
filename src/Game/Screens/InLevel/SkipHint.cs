using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Says quietly, at the screen's foot, that a tap ends what is shown.</summary>
internal sealed class SkipHint : UiImage
{
    /// <param name="parent">What the tap ends.</param>
    /// <param name="canSkip">The hint goes as soon as a tap would do nothing; without, it goes with its parent.</param>
    public SkipHint(GameObject parent, Func<bool>? canSkip = null)
        : base(parent, "ui/progress-frame")
    {
        var text = new Label(this, Texts.Get("txtTapToSkip"), Ink.Plain with { Colour = Ink.Cream }, new(480, 46));
        Size = new(text.Extent.X + 64, 54);
        this.Place(At.Bottom, 0, Host.View.IsPortrait ? 110 : 40);
        Alpha = 0;
        FadeTo(0.9f, 0.4);
        if (canSkip is null)
            return;
        Every(0.05, 0.05, () =>
        {
            if (!canSkip())
                Destroy();
        });
    }
}
