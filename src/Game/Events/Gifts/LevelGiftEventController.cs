using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Events.Gifts;

/// <summary>
/// Puts three gifts on levels ahead of the player, and pays each at the first win of its level. The event comes from
/// the cloud, and once without it, to every player who wins level 10.
/// </summary>
public sealed class LevelGiftEventController : Singleton<LevelGiftEventController>
{
    private const string GrantKind = "LevelGift";
    private const int OfflineLevel = 10;
    private const int OfflineHours = 96;
    private const string OfflineRewards =
        "Bomb_1,InfiniteLife_2;Rainbow_1,Bomb_1,InfiniteLife_4;Rainbow_1,Bomb_1,Hammer_1,Shuffle_1,InfiniteLife_8";

    // how far ahead the gifts lie where a row doesn't say; the second number is never drawn
    private static readonly (int From, int To)[] UsualCaps = [(2, 4), (7, 10), (15, 18)];

    private List<LevelGiftEventRewards> _gifts = [];

    // stays after the time is up, until the event is ended: a level that was under way still earns its gift
    private bool _doCheckGiftEvent;

    public LevelGiftEventController() => Time = new(this);

    public Countdown Time { get; }

    /// <summary>Those not yet claimed, in the order of their levels.</summary>
    public IReadOnlyList<LevelGiftEventRewards> Gifts => _gifts;

    /// <summary>The gift that was won and waits to be claimed.</summary>
    public LevelGiftEventRewards? WonGift { get; private set; }

    /// <summary>A gift was won, and it is known that none of the player's other devices has had it.</summary>
    public bool CanClaim => WonGift is { } gift && OtherDevices.Instance.HaveTold() && !IsTaken(gift);

    public bool DoShowStartScreen { get; set; }

    public bool DoShowCloseScreen { get; private set; }

    /// <summary>The event has begun, has run out or was ended, or a gift is gone.</summary>
    public Signal Changed { get; } = new();

    /// <summary>The levels of all three gifts, with 0 for those that are gone.</summary>
    public static IReadOnlyList<int> GiftEventLevels =>
        [.. GiftPreferences.Levels.Value.Split(',', StringSplitOptions.RemoveEmptyEntries).Take(UsualCaps.Length)
            .Select(StoredText.Whole)];

    private static bool IsStored => GiftPreferences.Levels.Value.Length > 0;

    private static int EventId => StoredText.Whole(GiftPreferences.Id.Value);

    private static DateTime Now => IpAddressManager.Now;

    public LevelGiftEventRewards? GiftOn(int level) => _gifts.Find(gift => gift.Level == level);

    /// <summary>
    /// Starts an event, unless one runs, its time is too short or its last gift would lie beyond the map.
    /// </summary>
    public void AssignLevelGiftEvent(EventRow row)
    {
        if (IsStored || !row.IsWorthStarting)
            return;
        var levels = UsualCaps.Select((usual, i) => Draw(row.Row.Text($"Level_CapLimit_{i + 1}"), usual)).ToList();
        if (levels.Max() >= UserProfile.TotalLevels)
            return;
        GiftPreferences.Id.Value = StoredText.Of(row.Id);
        GiftPreferences.Levels.Value = string.Join(',', levels);
        GiftPreferences.Rewards.Value = row.Rewards;
        GiftPreferences.CompleteTime.Value = GiftPreferences.CompleteUnbiased.Value = StoredText.Of(row.End);
        GiftPreferences.CompletedGifts.Value = 0;
        _gifts = Read();
        if (_gifts.Count == 0)
        {
            CallOnGiftTimerComplete();
            return;
        }

        Store();
        EventTables.UpdateUserTournamentCount("Gift_Tournament");
        EventTables.Count(Tables.GiftTournaments, row.Id, Change.Raise("TotalUsers"));
        _doCheckGiftEvent = DoShowStartScreen = true;
        Time.Start(row.End);
        Changed.Emit();
    }

    /// <summary>
    /// Takes up the stored event. Of several gifts that the player has passed unclaimed, the last is kept.
    /// </summary>
    public void InitLevelGiftEvent()
    {
        if (!IsStored)
            return;
        _gifts = Read();
        WonGift = _gifts.FindLast(gift => gift.IsWon);
        _gifts.RemoveAll(gift => gift.IsWon && gift != WonGift);
        var neverWas = MomentKind.Event.Refuses(GiftPreferences.CompleteUnbiased.Value);
        if (_gifts.Count == 0 || (neverWas && WonGift is null))
        {
            CallOnGiftTimerComplete();
            return;
        }

        Store();
        var end = EventEnd.Restore(GiftPreferences.CompleteTime.Value, GiftPreferences.CompleteUnbiased);
        _doCheckGiftEvent |= end > Now;
        if (end > Now)
            Time.Start(end);
        else
            OnTimerStopped();
    }

    /// <summary>A level of the main map was won for the first time, and the next is not unlocked yet.</summary>
    public void CheckIfGiftLevelCompleted(int level)
    {
        if (_doCheckGiftEvent && GiftOn(level) is { } gift)
        {
            WonGift = gift;
            AskForWonGift();
        }

        if (level != OfflineLevel || GiftPreferences.Offline.Value)
            return;
        GiftPreferences.Offline.Value = true;
        AssignLevelGiftEvent(new(new Row
        {
            ["Id"] = 0,
            ["Level_CapLimit_1"] = "1_2",
            ["Level_CapLimit_2"] = "6_10",
            ["Level_CapLimit_3"] = "14_18",
            ["Rewards"] = OfflineRewards,
            ["EndDate"] = StoredText.Of(Now.AddHours(OfflineHours)),
        }));
    }

    /// <summary>Pays the gift that was won. The last one ends the event.</summary>
    public void ClaimLevelGift()
    {
        if (WonGift is not { } gift)
            return;
        WonGift = null;
        Grants.Once(GrantKind, IdOf(gift), isShared: true, give: () =>
        {
            RewardList.Pay(gift.Rewards);
            GiftPreferences.CompletedGifts.Value++;
        });
        DataBaseManager.UpdateUserProfileCoins();
        Analytics.SetUserProperty("EventPlayers", "Gift");
        _gifts.Remove(gift);
        Store();
        if (_gifts.Count == 0)
            CallOnGiftTimerComplete();
        else
            Changed.Emit();
    }

    /// <summary>Ends the event, and tells the cloud how many gifts were found.</summary>
    public void CallOnGiftTimerComplete()
    {
        Clear();
        if (GiftPreferences.CompletedGifts.Value > 0)
            UpdateGiftEventCompleteUser(doCheckForEvent: false);
    }

    /// <summary>Ends it without a word: the next look for events tells the cloud.</summary>
    internal void Clear()
    {
        GiftPreferences.Levels.Value = GiftPreferences.Rewards.Value = "";
        (_gifts, WonGift) = ([], null);
        _doCheckGiftEvent = DoShowStartScreen = DoShowCloseScreen = false;
        Time.Stop();
        Changed.Emit();
    }

    /// <summary>
    /// Asks the other devices ahead of time: an answer that only comes when the next level's window is open would leave
    /// the gift waiting until that level is over.
    /// </summary>
    internal void AskForWonGift()
    {
        if (WonGift is not null)
            OtherDevices.Instance.HaveTold();
    }

    internal static void UpdateGiftButtonClick() =>
        EventTables.Count(Tables.GiftTournaments, EventId, Change.Add("GiftButtonClick"));

    /// <summary>An end that the cloud hasn't counted yet is told before the next event is looked for.</summary>
    internal void Check()
    {
        if (EventId > 0 && GiftPreferences.CompletedGifts.Value > 0 && !IsStored)
            UpdateGiftEventCompleteUser(doCheckForEvent: true);
        else
            GetEpisodeLevelEventDetails();
    }

    protected override void OnShow()
    {
        Listen(Time.Ended, OnTimerStopped);
        Listen(DataBaseManager.OnUserCoinDetailFetched, LeaveOutTaken);
        Listen(OtherDevices.Instance.Heard, LeaveOutTaken);
        Listen(Host.Resumed, AskForWonGift); // an answer that was still to come counts no more
    }

    private static string IdOf(LevelGiftEventRewards gift) => $"{GiftPreferences.CompleteTime.Value} {gift.GiftType}";

    // the player's other devices have gifts of the same event, each on levels of its own; and where the preferences were
    // lost, this one begins an event again of which it has given some
    private static bool IsTaken(LevelGiftEventRewards gift) =>
        Grants.WasGivenElsewhere(GrantKind, IdOf(gift)) || Grants.WasGiven(GrantKind, IdOf(gift), isShared: true);

    private void LeaveOutTaken()
    {
        if (_gifts.RemoveAll(IsTaken) == 0)
            return;
        if (WonGift is { } won && IsTaken(won))
            WonGift = null;
        Store();
        if (_gifts.Count == 0)
            CallOnGiftTimerComplete();
        else
            Changed.Emit();
    }

    private void GetEpisodeLevelEventDetails()
    {
        if (IsStored)
        {
            InitLevelGiftEvent();
        }
        else if (!(MomentKind.Event.Read(GiftPreferences.CompleteTime.Value) > Now))
        {
            EventTables.FindLiveRow(Tables.GiftTournaments, row =>
            {
                if (!row.ExcludesThisVersion)
                    AssignLevelGiftEvent(row);
            });
        }
    }

    private void UpdateGiftEventCompleteUser(bool doCheckForEvent)
    {
        var gifts = GiftPreferences.CompletedGifts.Value is var count and (2 or 3) ? count : 1;
        EventTables.Count(Tables.GiftTournaments, EventId, Change.Add($"Gifts_{gifts}_Completed"), () =>
        {
            GiftPreferences.CompletedGifts.Value = 0;
            if (doCheckForEvent)
                GetEpisodeLevelEventDetails();
        });
    }

    private int Draw(string cap, (int From, int To) usual)
    {
        var pieces = cap.Split('_');
        var from = Math.Clamp(StoredText.WholeOr(pieces[0], usual.From), 0, UserProfile.TotalLevels);
        var to = Math.Clamp(
            StoredText.WholeOr(pieces.ElementAtOrDefault(1), usual.To), from + 1, UserProfile.TotalLevels + 1);
        return UserProfile.LastUnlokedLevel + Host.Rules.Next(from, to);
    }

    private static List<LevelGiftEventRewards> Read() =>
    [
        .. GiftEventLevels
            .Select((level, i) => new LevelGiftEventRewards(
                level, (GiftboxType)i, RewardList.Group(GiftPreferences.Rewards.Value, i)))
            .Where(gift => gift.Level > 0 && !IsTaken(gift)),
    ];

    private void Store() => GiftPreferences.Levels.Value = string.Join(
        ',', UsualCaps.Select((_, i) => _gifts.Find(gift => gift.GiftType == (GiftboxType)i)?.Level ?? 0));

    private void OnTimerStopped()
    {
        Time.Stop();
        (DoShowStartScreen, DoShowCloseScreen) = (false, _gifts.Count > 0);
        Changed.Emit();
    }
}
