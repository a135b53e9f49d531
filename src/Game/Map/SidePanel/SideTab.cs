namespace Marrowbloom.Game.Map.SidePanel;

/// <summary>A tab of the map's side panel.</summary>
/// <param name="ScreenName">The <see cref="SidePage"/> that it opens.</param>
/// <param name="Icon">Its picture.</param>
public sealed record SideTab(string ScreenName, string Icon)
{
    public Func<bool> IsShown { get; init; } = () => true;

    /// <summary>A number at its shoulder, while that is above 0. Asked several times a second.</summary>
    public Func<int>? Badge { get; init; }
}
