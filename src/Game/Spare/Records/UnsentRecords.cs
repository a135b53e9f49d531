using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>Calls of the kind of <see cref="PlayerRecords"/> that no moment of the game makes.</summary>
public static class UnsentRecords
{
    public static bool InsertEpisodeCompletedData(EpisodeRewardData data) => CloudCall.Start(
        nameof(InsertEpisodeCompletedData), id => Gateway.Tables.Save(Tables.EpisodeRewards, PlayerRecords.Dated(new Row
        {
            [Tables.EpisodeRewards.Hash.Name] = id,
            ["EpisodeNo"] = data.EpisodeNo,
            ["TreasureBoxType"] = data.TreasureBoxType,
            ["StartTime"] = StoredText.Of(data.StartTime),
            ["CompletedTime"] = StoredText.Of(data.CompletedTime),
            ["TotalDuration"] = StoredText.Of(data.CompletedTime - data.StartTime),
        })));

    /// <summary>Reads the difficulty that an operator has set for a level that the player has yet to pass.</summary>
    public static bool GetUserNextLevelDifficulty() => CloudCall.Start(
        nameof(GetUserNextLevelDifficulty),
        id => Gateway.Tables.Load(Tables.Profile, new(id)).ForThisPlayer()
            .Do(row => PlayerRecords.StoreNextLevelDifficulty(row ?? [], UserProfile.LastUnlokedLevel)));
}
