using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Tournaments.Slot;

/// <summary>
/// What the device keeps of the tournament that the player has joined: enough to play on without the cloud.
/// </summary>
public sealed class SlotPreferences(string prefix)
{
    /// <summary>
    /// False lets the booster screen explain once what a level played again brings in the star tournament.
    /// </summary>
    public static readonly Preference<bool> PreviousLevelHelp = new("Show_PreviousLevel_Help", false);

    /// <summary>0 while none is joined.</summary>
    public Preference<int> Id { get; } = new(prefix + "Id", 0);

    public Preference<int> SlotId { get; } = new(prefix + "SlotId", 0);

    public Preference<string> StartTime { get; } = new(prefix + "StartTime", "");

    public Preference<string> EndTime { get; } = new(prefix + "EndTime", "");

    public Preference<int> TotalScore { get; } = new(prefix + "TotalScore", 0);

    /// <summary>The rank that the player has seen last.</summary>
    public Preference<int> UserRank { get; } = new(prefix + "UserRank", 0);

    /// <summary>The result; 0 until it is decided.</summary>
    public Preference<int> FinalRank { get; } = new(prefix + "FinalRank", 0);

    /// <summary>True from the moment this device asks for the prize: if the reply is lost, the prize is not.</summary>
    public Preference<bool> RewardClaimStatus { get; } = new(prefix + "RewardClaimStatus", false);

    public Preference<bool> ShowRescue { get; } = new(prefix + "ShowRescue", false);

    public void Clear()
    {
        foreach (var number in new[] { Id, SlotId, TotalScore, UserRank, FinalRank })
            number.Delete();
        RewardClaimStatus.Delete();
        StartTime.Delete();
        EndTime.Delete();
    }
}
