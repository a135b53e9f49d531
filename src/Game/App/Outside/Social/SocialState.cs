namespace Marrowbloom.Game.App.Outside.Social;

/// <summary>Where the social port stands.</summary>
public sealed record SocialState(bool IsInitialised = false, bool IsLoggedIn = false)
{
    public IReadOnlyList<string> Permissions { get; init; } = [];
}
