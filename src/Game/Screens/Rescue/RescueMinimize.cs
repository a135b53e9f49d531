using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Rescue;

/// <summary>Lets the player look at the board before they decide. A tap anywhere brings the offer back.</summary>
public sealed class RescueMinimize : Window, INamedWindow
{
    private readonly LevelFlow? _level = LevelFlow.Running;

    public RescueMinimize() => Motion.BackdropAlpha = 0;

    public static string ScreenName => "RescueMinimize";

    protected override void OnOpening() => InputController.DisableInputForDelay(1);

    protected override void Build(UiRect root)
    {
        var width = IsPortrait ? 340 : 270;
        var back = new TextButton(root, ButtonLook.Green, Texts.Get("txtContinue"), Close, new(width, 96))
        {
            Delay = 0,
        };
        var arrow = new RoundButton(back, "ui/round-plain", 64, Close) { Delay = 0 }.Place(At.Left, -22, 4);
        _ = new UiImage(arrow.Face, "ui/arrow") { Size = new(44), Turn = 90 };
        back.Place(IsPortrait ? At.Bottom : At.BottomRight, IsPortrait ? 0 : -152, 72).Breathe();
    }

    protected override void OnShown() => Listen(Object.Get<TapArea>()!.Clicked, Close);

    protected internal override void FollowUp() => _level?.OpenRescueScreen();
}
