using Marrowbloom.Engine.Drawing;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Message;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Tells that the board can't be shuffled just now.</summary>
public sealed class WrongPower() : PictureMessage("txt_pwrPurchseTitle3", "icons/reward-shuffle", "txtNoShuffle"),
    INamedWindow
{
    private Lift? _lift;

    public static string ScreenName => "WrongPower";

    protected override void OnShown() => _lift = LevelFlow.Running?.Display.LiftShuffle(this);

    protected override void OnClosed() => _lift?.Stop();
}
