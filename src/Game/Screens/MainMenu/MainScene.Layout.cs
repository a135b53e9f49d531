using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.MainMenu;

public sealed partial class MainScene
{
    private const float Verge = 44;

    protected override void Build(UiRect root)
    {
        var garden = new Scenery(root).WithLogo().WithMarlo();
        var size = new Vector2(365, 140) * garden.Measure;
        var play = new TextButton(root, ButtonLook.Green, Texts.Get("txtPlay"), OnPlayButtonPressed, size)
        {
            BlockTime = 7,
            TapSound = "playButtonTapSound",
        };
        play.Place(At.Bottom, 0, garden.Cake).Breathe();
        var side = IsPortrait ? At.Bottom : At.BottomRight;
        var beside = (root.Size.X - play.Size.X) / 2 - Verge;
        var cell = new Vector2(350, 100);
        new Strip(root, WindowPlaces.Instance.MenuButtons, cell, IsPortrait ? 620 : 400, !IsPortrait, side)
        {
            Scale = new(IsPortrait ? 1 : MathF.Min(1, beside / cell.X)),
        }.Place(side, IsPortrait ? 0 : -Verge, 20);
    }
}
