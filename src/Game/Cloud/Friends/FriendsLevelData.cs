namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>The best score of the player or of a friend on one level.</summary>
public readonly record struct FriendsLevelData(PlayingFriendsData Friend, int LevelScore);
