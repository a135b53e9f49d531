/*
 * Scans two cloud tables and turns each row's reward columns into a list of rewards. Quest rows
 * overwrite quests that the profile already holds, while daily rows are collected in this object's
 * own list. Both reads do nothing while the gateway is closed.
 */
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>
/// Reads the tables in which an operator can set daily rewards and quests anew. Play asks for neither.
/// </summary>
public sealed class RewardTables
{
    // each has an attribute of its name
    private static readonly GameRewardType[] OfQuests =
    [
        GameRewardType.Hammer, GameRewardType.HorizontalStripe, GameRewardType.VerticalStripe, GameRewardType.Swap,
        GameRewardType.MovesPlus, GameRewardType.Rainbow, GameRewardType.Bomb, GameRewardType.Coin,
    ];

    /// <summary>
    /// Has to stay below OfQuests: static fields are set in the order of the text, and this one
    /// copies the other.
    /// </summary>
    private static readonly GameRewardType[] OfDays = [.. OfQuests, GameRewardType.InfiniteLife];

    /// <summary>The days of every read so far.</summary>
    public List<Dailyrewards_sequence> DailyBonusDetails { get; } = [];

    public static void GetQuestData()
    {
        if (Gateway.IsOpen)
            Gateway.Tables.ScanEach(Tables.Quests, FillQuestDetails).Report(nameof(GetQuestData));
    }

    public void GetDailyRewardData()
    {
        if (Gateway.IsOpen && TuningPreferences.DailyBonusRewards.Value.Length == 0)
            Gateway.Tables.ScanEach(Tables.DailyRewards, FillDailyRewardsData).Report(nameof(GetDailyRewardData));
    }

    private static void FillQuestDetails(Row row)
    {
        // A row whose QuestId matches no quest in the profile is passed over; none is added.
        if (UserProfile.QuestDetails.Find(quest => quest.Id == row.Int("QuestId")) is { } quest)
            (quest.Count, quest.RewardData) = (row.Int("Count"), RewardsOf(row, OfQuests));
    }

    /// <summary>
    /// The enum member's name is the column read, so renaming one changes the lookup. Coin 50 with
    /// Bomb 0 gives only the coins.
    /// </summary>
    private static RewardDetails[] RewardsOf(Row row, GameRewardType[] kinds) =>
        [.. kinds.Select(kind => new RewardDetails(kind, row.Int(kind.ToString()))).Where(reward => reward.Value > 0)];

    private void FillDailyRewardsData(Row row)
    {
        // A positive day is added even when its reward list comes out empty.
        if (row.Int("Day") is var day and > 0)
            DailyBonusDetails.Add(new(day, RewardsOf(row, OfDays)));
    }
}
