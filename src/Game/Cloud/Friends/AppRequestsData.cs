namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>A life, or the wish for one, that waits for the player.</summary>
public sealed record AppRequestsData(string RequestId, PlayingFriendsData Sender, RequestKind Kind);
