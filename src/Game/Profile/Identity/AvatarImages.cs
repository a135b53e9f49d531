namespace Marrowbloom.Game.Profile.Identity;

/// <summary>A picture that a player can be shown by.</summary>
/// <param name="AvatarId">Stored and sent to other players: it never changes.</param>
/// <param name="AvatarImage">The picture's path.</param>
public sealed record AvatarImages(int AvatarId, string AvatarImage);
