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
    public static readonly OwnPreference<bool> PreviousLevelHelp = new("Show_PreviousLevel_Help", false);

    /// <summary>0 while none is joined.</summary>
    public OwnPreference<int> Id { get; } = new(prefix + "Id", 0);

    public OwnPreference<int> SlotId { get; } = new(prefix + "SlotId", 0);

    public OwnPreference<string> StartTime { get; } = new(prefix + "StartTime", "");

    public OwnPreference<string> EndTime { get; } = new(prefix + "EndTime", "");

    public OwnPreference<int> TotalScore { get; } = new(prefix + "TotalScore", 0);

    /// <summary>The rank that the player has seen last.</summary>
    public OwnPreference<int> UserRank { get; } = new(prefix + "UserRank", 0);

    /// <summary>The result; 0 until it is decided.</summary>
    public OwnPreference<int> FinalRank { get; } = new(prefix + "FinalRank", 0);

    /// <summary>True from the moment this device asks for the prize: if the reply is lost, the prize is not.</summary>
    public OwnPreference<bool> RewardClaimStatus { get; } = new(prefix + "RewardClaimStatus", false);

    public OwnPreference<bool> ShowRescue { get; } = new(prefix + "ShowRescue", false);

    public void Clear()
    {
        foreach (var number in new[] { Id, SlotId, TotalScore, UserRank, FinalRank })
            number.Delete();
        RewardClaimStatus.Delete();
        StartTime.Delete();
        EndTime.Delete();
    }
}
