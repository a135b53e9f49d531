namespace Marrowbloom.Engine.Desktop;

/// <summary>What a game says about its window.</summary>
public sealed record DesktopOptions
{
    /// <summary>Stands on the window, and names the folder of what players keep.</summary>
    public required string Title { get; init; }
}
