using System.Globalization;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Store.Daily;

/// <summary>
/// Knows whether today's box is still to be opened, by the device's own calendar, and draws and pays it. The player's
/// other devices are asked first; out of reach of each other, each opens its own.
/// </summary>
public sealed class DailyRewardManager : Singleton<DailyRewardManager>
{
    internal static readonly Preference<int> LastDay = new("LastDailyRewardCollectedDay", 1);
    internal static readonly Preference<int> LastYear = new("LastDailyRewardCollectedYear", 1);

    /// <summary>As the year of the last box: no other comes, for samples and tests.</summary>
    internal const int Never = 9999;

    private const string GrantKind = "DailyBox";
    private const int Coins = 10;

    private static readonly Preference<string> NextDailyRewardDate = new("NextDailyRewardDate", "");
    private static readonly Preference<bool> FirstDailyReward = new("FirstDailyReward", false);

    private static readonly (GameRewardType Kind, int Weight)[] Weights =
    [
        (GameRewardType.InfiniteLife, 4), (GameRewardType.Hammer, 2), (GameRewardType.HorizontalStripe, 2),
        (GameRewardType.Shuffle, 2), (GameRewardType.VerticalStripe, 2), (GameRewardType.MovesPlus, 1),
        (GameRewardType.Rainbow, 2), (GameRewardType.Bomb, 4), (GameRewardType.Coin, 1),
    ];

    /// <summary>All that a box can hold: one kind for each of the nine.</summary>
    public static IEnumerable<GameRewardType> Kinds => Weights.Select(row => row.Kind);

    public bool IsDailyRewardAvailable { get; private set; }

    /// <summary>
    /// The day on which the boxes on show were put there; none while none are. They stay that day's past midnight.
    /// </summary>
    public DateTime? DayOnShow { get; set; }

    /// <summary>The player has had the day's box on another device.</summary>
    public bool IsTakenElsewhere => Grants.WasGivenElsewhere(GrantKind, DayId);

    /// <summary>What a box holds for this player, each kind as often as it is likely.</summary>
    internal static IReadOnlyList<GameRewardType> Pool =>
    [
        .. from row in Weights
           where row.Kind > GameRewardType.Bomb || ProfilePreferences.PowerStatus((int)row.Kind).Value
           from kind in Enumerable.Repeat(row.Kind, row.Weight)
           select kind,
    ];

    private static DateTime? LastBox => LastDay.IsSet && LastYear.Value is > 0 and < Never
        ? new DateTime(LastYear.Value, 1, 1).AddDays(Math.Clamp(LastDay.Value, 1, 366) - 1) : null;

    private DateTime Day => DayOnShow ?? Host.Clock.Local.Date;

    private string DayId => Day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public void CheckForDailyReward()
    {
        var now = Host.Clock.Local;
        IsDailyRewardAvailable |= LastYear.Value < Never && !(MomentKind.Day.Check(LastBox, now) >= now.Date);

        // a clock that was set back may come to a day that has had its box
        IsDailyRewardAvailable &= !Grants.WasGiven(GrantKind, DayId) && !IsTakenElsewhere;
        if (IsDailyRewardAvailable)
            NextDailyRewardDate.Delete();
    }

    /// <summary>Draws what a box holds. The first of all holds endless lives.</summary>
    public RewardDetails Draw()
    {
        var kind = FirstDailyReward.IsSet ? Host.Rules.Pick(Pool) : GameRewardType.InfiniteLife;
        return new(kind, kind == GameRewardType.Coin ? Coins : 1);
    }

    /// <summary>Pays the day's box and notes the day, both or neither.</summary>
    public void Pay(RewardDetails reward)
    {
        Grants.Once(GrantKind, DayId, isShared: true, give: () =>
        {
            FirstDailyReward.Value = true;
            UserProfile.UpdateCollectedRewards(reward.Id, reward.Value, isFromDailyReward: true);
            DailyRewardCollected();
        });
        DataBaseManager.UpdateUserProfileCoins();
    }

    public void DailyRewardCollected()
    {
        IsDailyRewardAvailable = false;
        (LastDay.Value, LastYear.Value) = (Day.DayOfYear, Day.Year);
        NextDailyRewardDate.Value = StoredMoment.Write(Host.Clock.Utc.AddDays(1));
    }

    /// <summary>Forgets the day of the last box, for samples and tests.</summary>
    internal static void Forget()
    {
        LastDay.Delete();
        LastYear.Delete();
    }

    protected override void OnShow()
    {
        After(0.2, Look);
        Listen(Host.Resumed, () => After(0.2, Look));
    }

    private void Look()
    {
        CheckForDailyReward();
        if (IsDailyRewardAvailable)
            OtherDevices.Instance.HaveTold(); // so that the map need not wait
    }
}
