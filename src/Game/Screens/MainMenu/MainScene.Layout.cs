using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.MainMenu;

public sealed partial class MainScene
{
    protected override void Build(UiRect root)
    {
        _ = new Scenery(root, "scenes/menu");
        new UiImage(root, "ui/logo").Place(At.Top, 0, IsPortrait ? -220 : -190);
        if (IsPortrait)
            new Marlo(root, "greeting", 320).Place(At.Bottom, 0, 345);
        else
            new Marlo(root, "greeting", 300).Place(At.Bottom, -330, 150);
        var play = new TextButton(root, ButtonLook.Green, Texts.Get("txtPlay"), OnPlayButtonPressed, new(365, 140))
        {
            BlockTime = 7,
            TapSound = "playButtonTapSound",
        };
        play.Place(At.Bottom, 0, IsPortrait ? 205 : 150).Breathe();
        var side = IsPortrait ? At.Bottom : At.BottomRight;
        new Strip(root, WindowPlaces.Instance.MenuButtons, new(310, 100), IsPortrait ? 620 : 400, !IsPortrait, side)
            .Place(side, IsPortrait ? 0 : -24, 20);
    }
}
