using Marrowbloom.Game.Screens.Message;

namespace Marrowbloom.Game.Screens.Wheel;

/// <summary>Explains the wheel of extra moves.</summary>
public sealed class SpinHelp() : PictureMessage("txtWinMoves", "icons/spin", "txtSpinHelp")
{
    public const string ScreenName = "Spin_Help";
}
