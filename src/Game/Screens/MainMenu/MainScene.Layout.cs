using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.MainMenu;

public sealed partial class MainScene
{
    private const float WideHeight = 800;
    private const float LawnBelowMiddle = 0.158f;
    private const float WideLawnBelowMiddle = 0.188f;
    private const float Verge = 44;

    // clear of the buttons at the foot, also where a nearly square window has little lawn
    private const float LeastPlay = 200;

    protected override void Build(UiRect root)
    {
        var scenery = Scenery.Garden(root);
        var lawn = IsPortrait ? root.Size.Y / 2 - scenery.Size.Y * LawnBelowMiddle : root.Size.Y * 0.29f;
        var size = IsPortrait ? 1 : MathF.Min(1, root.Size.Y / WideHeight);
        if (!IsPortrait)
        {
            // the picture rises until Marlo stands on its lawn and the button lies on the cake below
            var rise = lawn - root.Size.Y / 2 + scenery.Size.Y * WideLawnBelowMiddle;
            var free = MathF.Max(0, scenery.Size.Y - root.Size.Y) / 2;
            scenery.Position = new(0, Math.Clamp(rise, -free, free));
        }

        var logo = new UiImage(root, "ui/logo").Place(At.Top, 0, IsPortrait ? -220 : root.Size.Y * -0.195f);
        logo.Size *= IsPortrait ? 1 : 0.8f * size;
        new Marlo(root, "greeting", IsPortrait ? 320 : 300 * size).Place(At.Bottom, 0, lawn);
        var play = new TextButton(
            root, ButtonLook.Green, Texts.Get("txtPlay"), OnPlayButtonPressed, new Vector2(365, 140) * size)
        {
            BlockTime = 7,
            TapSound = "playButtonTapSound",
        };
        play.Place(At.Bottom, 0, IsPortrait ? MathF.Max(lawn - 140, LeastPlay) : lawn * 0.42f).Breathe();
        var side = IsPortrait ? At.Bottom : At.BottomRight;
        var beside = (root.Size.X - play.Size.X) / 2 - Verge;
        var cell = new Vector2(350, 100);
        new Strip(root, WindowPlaces.Instance.MenuButtons, cell, IsPortrait ? 620 : 400, !IsPortrait, side)
        {
            Scale = new(IsPortrait ? 1 : MathF.Min(1, beside / cell.X)),
        }.Place(side, IsPortrait ? 0 : -Verge, 20);
    }
}
