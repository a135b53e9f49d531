namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>A friend who doesn't play yet.</summary>
public sealed class InvitableFriendsData(string id, string name) : FriendData(id, name);
