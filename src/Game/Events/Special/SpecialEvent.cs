using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Special.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens;

namespace Marrowbloom.Game.Events.Special;

/// <summary>
/// Thirty levels through a lantern garden, without a clock. Their results are the usual ones. It sleeps unless the
/// setting CurrentSpecialEvent wakes it.
/// </summary>
public sealed class SpecialEvent : Singleton<SpecialEvent>, ILevelSeries, IEventMap
{
    /// <summary>Its levels open when this one of the main map is won.</summary>
    public const int UnlockLevelForTheme = 10;

    public const string Badge = "icons/event-special";

    public static readonly IReadOnlyList<RewardDetails> RewardsList =
        RewardList.GetRewardsList("Coin_100,Hammer_2,Rainbow_2,InfiniteLife_4");

    private const int Due = 1;
    private const int Celebrated = 2;

    /// <summary>True once the player has been on its map.</summary>
    private static readonly OwnPreference<bool> IsSpecialEventClicked = new("IsSpecialEventClicked", false);

    /// <summary>The player is on its map or in one of its levels.</summary>
    public bool IsSpecialEpisode { get; private set; }

    /// <summary>All its levels among the packaged ones.</summary>
    public static IEnumerable<string> Paths => Enumerable.Range(1, UserProfile.TotalSpecialEventLevles).Select(FileOf);

    public static bool IsLocked => UserProfile.LastUnlokedLevel <= UnlockLevelForTheme;

    /// <summary>It is open, and the player has never looked at it.</summary>
    public static bool IsUnseen =>
        !IsLocked && !IsSpecialEventClicked.Value && UserProfile.SpecialEvent_LastUnlokedLevel <= 1;

    public string Theme => Constants.CurrentSpecialEvent;

    public int LastLevel => UserProfile.TotalSpecialEventLevles;

    public string Scenery => "night";

    public int Drawing => 103;

    public int Reached => IsLocked ? 0 : UserProfile.SpecialEvent_LastUnlokedLevel;

    public bool IsOneWay => false;

    public string? Chest => LastLevelComplete.Value < Celebrated ? "icons/chest-gold-closed" : null;

    public Countdown? Time => null;

    private Preference<int> LastLevelComplete => ScreenPreferences.LastLevelComplete(Theme);

    // by the record, so that a game that was killed before the result still owes the chest
    private bool IsChestDue => IsSpecialEpisode && LastLevelComplete.Value <= Due
        && UserProfile.GetLevelData(LastLevel, Theme) is { LevelScore: > 0 };

    public string PathOf(int level) => FileOf(level);

    public bool IsHard(int level) => UserProfile.HardLevelDataForSpecialEvent.Contains(level);

    public void Enter()
    {
        if (IsSpecialEpisode)
            return;
        IsSpecialEpisode = true;
        IsSpecialEventClicked.Value = true;
        EpisodeScreen.ShowRunningMap();
    }

    public void Leave() => IsSpecialEpisode = false;

    public void OnChestPressed() => StackManager.Instance.SpawnUIScreen<SpecialEventEpisode_Status>();

    private static string FileOf(int level) => $"SpecialEvent/Level-{level}";

    internal IEnumerator<Wait>? WalkToChest(EpisodeScreen map) => IsChestDue ? map.WalkToChest() : null;

    internal IEnumerator<Wait> CallSpecialEventCompletePopup(EpisodeScreen map)
    {
        if (!IsChestDue)
            yield break;
        Grants.Once(nameof(SpecialEvent), Host.Preferences.Drawer + Theme, () => RewardList.Pay(RewardsList));
        LastLevelComplete.Value = Celebrated;
        map.SyncMapProgress();
        yield return StackManager.Instance.SpawnUIScreen<SpecialEventEpisode_Complete>()!.Closed;
    }
}
