using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Profile.Quests;

/// <summary>One of the player's quests.</summary>
public sealed class QuestData
{
    public int Id { get; set; }

    /// <summary>The count to reach.</summary>
    public int Count { get; set; }

    /// <summary>The count reached.</summary>
    public int Completed_Count { get; set; }

    public int EpisodeNo { get; set; }

    /// <summary>The id of the text that says what to do.</summary>
    public string Localized_Id { get; set; } = "";

    /// <summary>The path of its picture.</summary>
    public string Icon { get; set; } = "";

    public QuestStatus Status { get; set; } = QuestStatus.Deactive;

    public IReadOnlyList<RewardDetails> RewardData { get; set; } = [];
}
