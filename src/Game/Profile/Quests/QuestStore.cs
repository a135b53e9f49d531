using System.Xml.Linq;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Files;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Profile.Quests;

/// <summary>The player's quests, and the file that they can be read from. Progress is never written to it.</summary>
internal sealed class QuestStore
{
    private const int QuestsOfEpisode = 3;
    private const int LevelsOfEpisode = 40;
    private const int Episodes = 4;

    /// <summary>True once a reading has set the quests by the player's level.</summary>
    private static readonly Preference<bool> HasCaughtUp = new("QuestLaunchCount", false);

    private readonly XElement _root = new PlayerFile("QuestDetails.xml", "QuestDetails").Open();

    public List<QuestData> Quests { get; private set; } = [];

    public void Load(int lastUnlockedLevel)
    {
        Quests = [.. _root.Descendants("Quest").Select(Read).Where(quest => quest.Id != 0)];
        if (HasCaughtUp.Value)
            return;
        CatchUp(Math.Min((lastUnlockedLevel - 1) / LevelsOfEpisode, Episodes));
        HasCaughtUp.Value = true;
    }

    private static QuestData Read(XElement quest) => new()
    {
        Id = quest.Whole("Id"),
        Completed_Count = quest.Whole("Completed_Count"),
        Count = quest.Whole("Count"),
        EpisodeNo = quest.Whole("EpisodeNo"),
        Status = Named(quest, "Status", QuestStatus.Deactive),
        RewardData =
        [
            .. quest.Elements("Reward").Select(reward =>
                new RewardDetails(Named(reward, "rewardtype", GameRewardType.Bomb), reward.Whole("rewardvalue"))),
        ],
    };

    private static T Named<T>(XElement element, string name, T otherwise)
        where T : struct, Enum =>
        Enum.TryParse<T>((string?)element.Attribute(name), out var value) && Enum.IsDefined(value) ? value : otherwise;

    // who played before there were quests skips those of the episodes behind them
    private void CatchUp(int episodesBehind)
    {
        if (episodesBehind < 1)
            return;
        var lastFinished = episodesBehind * QuestsOfEpisode;
        var lastActive = Math.Min(episodesBehind + 1, Episodes) * QuestsOfEpisode;
        foreach (var quest in Quests.Where(quest => quest.Id <= lastActive))
            quest.Status = quest.Id <= lastFinished ? QuestStatus.Finished : QuestStatus.Active;
    }
}
