using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Purchase;

namespace Marrowbloom.Game.Screens.Boosters;

/// <summary>
/// Stands between the map and the current level: what the level asks for, and the boosters to take along. It stays
/// below the level until the result closes.
/// </summary>
public partial class BoostScreen : Window, IBoosterWindow, INamedWindow
{
    private readonly BoosterSlot[] _boosters =
        [new(BoostPower.MovesPlus), new(BoostPower.Rainbow), new(BoostPower.Bomb)];
    private IReadOnlyList<GoalSlot> _goals = [];
    private bool _areOpen;

    public static string ScreenName => "BoostScreen";

    public override bool IsKept => true;

    public override bool ShowsCounters => true;

    private static int Level => UserProfile.CurrentLevel;

    private static string Theme => UserProfile.GetCurrentRunningSpecialTheme();

    private static LevelData? Record => UserProfile.GetLevelData(Level, Theme);

    private static int Newest => LevelPlan.Newest;

    /// <summary>A level below the newest was won, whatever its record says.</summary>
    private static int Stars =>
        Record is not { } record ? 0 : record.LevelStar == 0 && Level < Newest ? 1 : record.LevelStar;

    /// <summary>
    /// Starts a level with the chosen boosters when a story has been told, in place of a press on Play.
    /// </summary>
    public void AfterStoryBoard(int level) => LevelOpening.SpawnGameplay(
        level, boosters: [.. _boosters.Select(booster => new PowerDetails(booster.Power, booster.IsUsed))]);

    protected override void OnOpening()
    {
        StackManager.Instance.EpisodeData = default;
        ScreenPreferences.PowerPurchasePowerId.Value = "";
        _goals = LevelLoader.ReadPlain(Level) is { } document ? [.. GoalSlot.Of(document).OrderBy(IsBirds)] : [];
        if (GoalSlot.FoeAmong(_goals) is { } foe)
            LevelPreferences.LoadingHintBoostBoss.Value = foe.Number;
        LevelMarks.NoteGoals(_goals);
        _areOpen = PowerUnlocks.UpdateBoosters(Level);
        foreach (var booster in _boosters)
            booster.IsUsed = booster.IsFromDirectPurchase = false;
        if (Theme.Length == 0 && Level == PowerUnlocks.BoosterLevel && Level == Newest
            && Record is { TotalLevelRetry: 0 })
            Host.Root.Run(Introduce());
    }

    /// <summary>Coins may have been bought in the shop above.</summary>
    protected override void OnShown() =>
        Listen(StackManager.Instance.OnScreenStatusUpdatedEvent, _ => UpdatePowerData());

    protected override void OnClosed()
    {
        ScreenPreferences.PowerPurchasePowerId.Value = "";
        foreach (var booster in _boosters)
        {
            if (booster.IsFromDirectPurchase)
                Analytics.LogVirtualCurrencySpent($"{booster.Power}", PowerPrices.Single(booster.Power));
            booster.IsFromDirectPurchase = false;
        }
    }

    protected internal override void FollowUp()
    {
        if (StackManager.Instance.Find<IMapScreen>() is not Window { IsShown: true })
            StackManager.Instance.Open<IMapScreen>(loadTime: 1);
    }

    /// <summary>Nobody gets past it, and nobody taps it away before it can be read.</summary>
    private static IEnumerator<Wait> Introduce()
    {
        var input = InputController.DisableInput(GameHost.Current.Root);
        yield return Wait.Seconds(0.8);
        StackManager.Instance.SpawnUIScreen<UnlockBoostPower>();
        yield return Wait.Seconds(2.2);
        input.Stop();
    }

    // they stand last here
    private static bool IsBirds(GoalSlot goal) => goal.Kind is { IsOrder: false, Number: 4 };

    private void OnPowerClick(BoosterSlot booster)
    {
        StackManager.Instance.Find<UnlockBoostPower>()?.Close();
        // another device may have used up what the slot still shows: no tap costs coins before its price was seen
        var isTrade = booster.IsFromDirectPurchase || SlotOf(booster).Price > 0;
        if (booster.PowerCount > 0 || (isTrade ? BuyOrReturn(booster) : booster.IsUsed))
            booster.IsUsed = !booster.IsUsed;
        UpdatePowerData();
        if (booster.IsUsed)
            ShowChoosing(booster);
    }

    private static bool BuyOrReturn(BoosterSlot booster)
    {
        var price = PowerPrices.Single(booster.Power);
        if (booster.IsFromDirectPurchase)
        {
            UserProfile.AddCoins(price, shouldUpdateAWS: true, CoinType.Purchased);
            booster.Change(-1);
        }
        else if (UserProfile.DeductCoins(price, shouldUpdateAWS: true))
        {
            booster.Change(1);
        }
        else
        {
            StackManager.Instance.OpenCoinShopScreen($"BoostScreen{(int)booster.Power}");
            return false;
        }

        booster.IsFromDirectPurchase = !booster.IsFromDirectPurchase;
        return true;
    }

    protected virtual void OnPlayButtonPressed()
    {
        // a slow video may end just as Play is pressed
        if (!IsOpen || LevelFlow.Running is not null)
            return;
        // what has opened meanwhile would stay below the level, and a shop would keep it paused
        while (StackManager.Instance.PeekScreen() is { } top && top != this)
            StackManager.Instance.Take(top);
        LevelOpening.SpawnGameplay(Level, boosters: [.. _boosters.Select(booster => Take(booster))]);
    }
}
