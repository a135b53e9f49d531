using Marrowbloom.Game.Screens.Message;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Tells that the board can't be shuffled just now.</summary>
public sealed class WrongPower() : PictureMessage("txt_pwrPurchseTitle3", "icons/reward-shuffle", "txtNoShuffle")
{
    public const string ScreenName = "WrongPower";
}
