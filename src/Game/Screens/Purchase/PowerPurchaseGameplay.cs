using Marrowbloom.Board;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Screens.Purchase;

/// <summary>Sells a power of the panel during a level. It takes one purchase.</summary>
public sealed partial class PowerPurchaseGameplay : PausingWindow, INamedWindow
{
    private bool _isBuyPower;

    public static string ScreenName => "PowerPurchase_Gameplay";

    public PanelPower Power { get; set; } = PanelPower.Hammer;

    protected override void OnOpening()
    {
        base.OnOpening();
        InputController.DisableInputForDelay(0.5);
    }

    private void OnBuyButtonClick(PowerOffer offer)
    {
        if (_isBuyPower)
            return;
        _isBuyPower = true;
        if (!UserProfile.DeductCoins(offer.Coins, shouldUpdateAWS: true))
        {
            Flow?.OpenCoinShop(this, $"powerPurchase{(int)Power}", ComeBack);
            return;
        }

        InputController.DisableInputForDelay(0.5);
        Analytics.LogVirtualCurrencySpent($"{Power}", offer.Coins);
        UserProfile.AddPowers((int)Power, offer.Count);
        Host.Sound.Play("rewardSound");
        After(0.3, Close);
    }

    // a bundle may have brought the power
    private void ComeBack()
    {
        if (UserProfile.GetPowerCount((int)Power) == 0)
            Flow?.OfferPower(Power);
    }
}
