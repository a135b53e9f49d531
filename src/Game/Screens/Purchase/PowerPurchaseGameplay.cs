using Marrowbloom.Board;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Screens.Purchase;

/// <summary>Sells a power of the panel during a level. It takes one purchase.</summary>
public sealed partial class PowerPurchaseGameplay : Window
{
    public const string ScreenName = "PowerPurchase_Gameplay";

    private readonly LevelFlow? _level = LevelFlow.Running;
    private bool _isBuyPower;

    public PanelPower Power { get; set; } = PanelPower.Hammer;

    protected override void OnOpening() => _level?.Pause();

    protected override void OnClosed() => _level?.ResumeGame();

    private void OnBuyButtonClick(PowerOffer offer)
    {
        if (_isBuyPower)
            return;
        _isBuyPower = true;
        if (!UserProfile.DeductCoins(offer.Coins, shouldUpdateAWS: true))
        {
            _level?.OpenCoinShop(this, $"powerPurchase{(int)Power}", ComeBack);
            return;
        }

        InputController.DisableInputForDelay(0.5);
        Analytics.LogVirtualCurrencySpent($"{Power}", offer.Coins);
        UserProfile.SetPowerCount((int)Power, UserProfile.GetPowerCount((int)Power) + offer.Count, isPowerUsed: false);
        Host.Sound.Play("rewardSound");
        After(0.3, Close);
    }

    // a bundle may have brought the power
    private void ComeBack()
    {
        if (UserProfile.GetPowerCount((int)Power) == 0)
            _level?.OfferPower(Power);
    }
}
