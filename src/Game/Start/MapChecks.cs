using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Start;

/// <summary>What may want to be shown when the player has arrived on the map, in the order in which it is tested.</summary>
internal static class MapChecks
{
    public static readonly IReadOnlyList<PopupCheck> Rows =
    [
        new(() => StackManager.Instance.EpisodeData.CallBoostScreen, new("OpenBoostScreen", PopupPriority.Boost, OpenBoostScreen)),
    ];

    private static void OpenBoostScreen() =>
        ((EpisodeScreen?)StackManager.Instance.Find("EpisodeScreen"))?.OpenBoostScreen(UserProfile.CurrentLevel);
}
