using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Store.Lives;

/// <summary>
/// The player's lives and the time to the next one. Without a life all can be bought back; the window closes as soon as
/// one is there again.
/// </summary>
public sealed partial class LifeScreen : Window, ILifeScreen, INamedWindow
{
    /// <summary>What all five lives cost in coins.</summary>
    public const int LifeRefillCoinValue = 12;

    private bool _isLifeCountZero;

    public static string ScreenName => "Life-Refill";

    public Action? Refilled { private get; set; }

    public Action? LeftForShop { private get; set; }

    /// <summary>The player has turned all of it down with the closing button.</summary>
    public bool IsCloseButtonPress { get; private set; }

    public override bool ShowsCounters => true;

    public override void OnCloseButtonPressed()
    {
        IsCloseButtonPress = true;
        Close();
    }

    protected override void OnShown()
    {
        InputController.DisableInputForDelay(0.5);
        _isLifeCountZero = LifeController.Instance.LivesCount == 0;
        Listen(LifeController.Instance.OnLifeCountUpdatedEvent, OnLifeCountUpdated);
    }

    private void OnLifeCountUpdated(LifeCount count)
    {
        ShowHearts(count.Lives);
        if (!_isLifeCountZero || count.Lives == 0)
            return;
        _isLifeCountZero = false;
        Close();
    }

    private void OnReloadClick()
    {
        if (!UserProfile.DeductCoins(LifeRefillCoinValue, shouldUpdateAWS: false))
        {
            Close();
            LeftForShop?.Invoke();
            StackManager.Instance.OpenCoinShopScreen("LifeScreen");
            return;
        }

        Host.Files.SaveTogether();
        Analytics.LogVirtualCurrencySpent("Life", LifeRefillCoinValue);
        var theme = UserProfile.GetCurrentRunningSpecialTheme();
        if (UserProfile.GetLevelData(UserProfile.CurrentLevel, theme) is { } level)
        {
            level.LifeRefillCoins += LifeRefillCoinValue;
            UserProfile.UpdateLevelData(level, theme: theme);
        }

        LifeController.Instance.AddLife(LifeController.MaxLivesCount, isNewCycle: true);
        Refilled?.Invoke();
    }
}
