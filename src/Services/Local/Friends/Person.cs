namespace Marrowbloom.Services.Local.Friends;

/// <summary>Somebody on the local friends' network: a resident, or an account of this computer.</summary>
/// <param name="Id">Digits.</param>
/// <param name="Name">As friends see it.</param>
/// <param name="AvatarId">A resident's; an account's is told by <see cref="FriendsNetwork.AvatarOf"/>.</param>
internal sealed record Person(string Id, string Name, int AvatarId = 0);
