namespace Marrowbloom.Game.Profile.Quests;

/// <summary>How far a quest has come. Stored by name and by number.</summary>
public enum QuestStatus
{
    Deactive = 1,
    Active = 2,
    Complete = 3,
    Claimed = 4,
    Finished = 5,
}
