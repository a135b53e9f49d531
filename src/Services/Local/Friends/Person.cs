namespace Marrowbloom.Services.Local.Friends;

/// <summary>Somebody on the local friends' network: a resident, or an account of this computer.</summary>
internal sealed record Person(string Id, string Name, int AvatarId);
