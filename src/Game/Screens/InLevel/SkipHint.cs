using Marrowbloom.Board.Turn;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Says quietly that a tap ends the bonus, for as long as it does.</summary>
internal sealed class SkipHint : UiImage
{
    public SkipHint(GameObject parent, EndBonus bonus)
        : base(parent, "ui/progress-frame")
    {
        var text = new Label(this, Texts.Get("txtTapToSkip"), Ink.Plain with { Colour = Ink.Cream }, new(480, 46));
        Size = new(text.Extent.X + 64, 54);
        this.Place(At.Bottom, 0, Host.View.IsPortrait ? 110 : 40);
        Alpha = 0;
        FadeTo(0.9f, 0.4);
        Every(0.05, 0.05, () =>
        {
            if (!bonus.CanSkip)
                Destroy();
        });
    }
}
