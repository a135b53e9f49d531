using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map;

/// <summary>The level map, from which levels are started, with the buttons around it.</summary>
public sealed partial class EpisodeScreen : Window, IMapScreen, INamedWindow
{
    private EpisodeScrollManager? _scroll;
    private Orientation _orientation;
    private bool _areButtonsAway;

    // the level that waits for a life; 0: none does
    private int _levelNoOfBoostScreen;
    private bool _isShoppingForLives;

    public static string ScreenName => "EpisodeScreen";

    public override bool IsScreen => true;

    public override bool IsKept => true;

    /// <summary>Where a life that flies to its counter lands, in the world.</summary>
    internal Vector2 LivesPlace => _buttons.Children.OfType<LivesCounter>().First().IconPlace;

    /// <summary>Lets coins that are paid already fly out of the screen's middle, where the player looks.</summary>
    internal void ReceiveCoins(int coins) =>
        _buttons.Children.OfType<CoinCounter>().First().ReceiveCoins(_buttons, coins, delay: 0.35);

    /// <summary>
    /// The back key folds the gear's buttons in. Else it leads from an event to the main map, and from there to the
    /// main menu.
    /// </summary>
    public override bool OnBackButton()
    {
        if (_gear.DeactivateSettingsPanel())
            return false;
        var isMainMap = MapPlaces.EventMap is null;
        LeaveEvent();
        return isMainMap;
    }

    /// <summary>The settings' way out leads here, too, and below them the gear may still be open.</summary>
    public override void GoBack()
    {
        _gear.DeactivateSettingsPanel();
        base.GoBack();
    }

    /// <summary>Leads into a level: to its booster screen, or to the lives if none is left.</summary>
    public void OpenBoostScreen(int level)
    {
        UserProfile.CurrentLevel = LevelPlan.IsUnbounded ? level : Math.Min(level, LevelPlan.Newest);
        if (LifeController.Instance.LivesCount < 1)
        {
            _levelNoOfBoostScreen = UserProfile.CurrentLevel;
            OpenLifeScreen();
            return;
        }

        _levelNoOfBoostScreen = 0;
        InputController.DisableInputForDelay(0.5);
        StackManager.Instance.SpawnUIScreen(
            LevelPlaces.Instance.BoosterWindow.Ask(UserProfile.CurrentLevel) ?? BoostScreen.ScreenName);
    }

    /// <summary>Whatever had sent the buttons away is gone.</summary>
    protected override void OnOpening() => _areButtonsAway = false;

    protected override void OnClosed() => MapPlaces.EventMap?.Leave();

    protected override void OnShown()
    {
        PlayMusic();
        Listen(StackManager.Instance.OnScreenStatusUpdatedEvent, OnScreenStatusUpdated);
        Listen(StackManager.Instance.ShoppingEnded, OnShoppingEnded);
    }

    private void OpenLifeScreen()
    {
        if (LifeController.Instance.LivesCount == LifeController.MaxLivesCount)
        {
            ShowLivesFull();
            return;
        }

        StackManager.Instance.Open<ILifeScreen>(screen =>
        {
            screen.Refilled = CheckForBoostScreen;
            screen.LeftForShop = () => _isShoppingForLives = true;
        });
    }

    /// <summary>Who went to buy coins for lives finds the lives again.</summary>
    private void CallForOpenLifeScreen()
    {
        if (StackManager.Instance.PeekScreen() == this)
            OpenLifeScreen();
    }

    /// <summary>Lives were bought: the level that waited for one goes on.</summary>
    internal void CheckForBoostScreen()
    {
        if (_levelNoOfBoostScreen == 0)
            return;
        After(1, () =>
        {
            // the player may have chosen another level by then
            if (StackManager.Instance.PeekScreen() == this && _levelNoOfBoostScreen > 0)
                OpenBoostScreen(_levelNoOfBoostScreen);
        });
    }

    /// <summary>The buttons around the map give way to windows that show counters of their own.</summary>
    private void OnScreenStatusUpdated(ScreenStatus status)
    {
        if (status.Window.ShowsCounters)
            MoveButtons(areAway: StackManager.Instance.Has(window => window.ShowsCounters));
    }

    private void OnShoppingEnded()
    {
        if (_isShoppingForLives)
            After(1, CallForOpenLifeScreen);
        _isShoppingForLives = false;
    }

    private void FitMap(EpisodeScrollManager scroll)
    {
        scroll.Fit();
        if (_orientation != default && _orientation != Host.View.Orientation)
        {
            // a turned picture begins at the player's level again
            GameUIController.Instance.ShowLoading(2, fadesIn: true);
            scroll.MoveEpisodeToLevel1(scroll.Reached);
        }

        _orientation = Host.View.Orientation;
    }
}
