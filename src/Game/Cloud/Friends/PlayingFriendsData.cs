namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>A friend who plays the game, or the player.</summary>
public sealed class PlayingFriendsData(string id, string name) : FriendData(id, name)
{
    /// <summary>From the cloud; 0 until it has told.</summary>
    public int LastUnlockedLevel { get; internal set; }

    /// <summary>The friend's id in the cloud; empty until it has told.</summary>
    public string UniqueId { get; internal set; } = "";

    /// <summary>False for a day after the player has sent this friend a life.</summary>
    public bool CanSendLife { get; internal set; }

    /// <summary>The best score of each level that was asked for and that the friend has won.</summary>
    internal Dictionary<int, int> Scores { get; } = [];
}
