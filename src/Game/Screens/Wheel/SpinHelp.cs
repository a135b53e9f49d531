using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Message;

namespace Marrowbloom.Game.Screens.Wheel;

/// <summary>Explains the wheel of extra moves.</summary>
public sealed class SpinHelp() : PictureMessage("txtWinMoves", "icons/spin", "txtSpinHelp"), INamedWindow
{
    public static string ScreenName => "Spin_Help";
}
