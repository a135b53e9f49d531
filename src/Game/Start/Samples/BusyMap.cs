using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Start.Samples;

/// <summary>
/// The map on its busiest day, with the buttons of all areas at once. The special event and its sale join them where
/// the setting CurrentSpecialEvent wakes them.
/// </summary>
internal static class BusyMap
{
    private static readonly string[] Running =
    [
        "EpisodeScreen:gifts", "EpisodeScreen:trophy", "EpisodeScreen:tournaments", "EpisodeScreen:prizes",
        "EpisodeScreen:bubble", "LevelTournament_5_Start", "ShopScreen:offer",
    ];

    public static WindowSample Sample =>
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Look = "busy", Before = StartAll, Seconds = 6 };

    private static void StartAll()
    {
        Constants.IsFacebookAvailable = true;
        foreach (var sample in SampleShow.All().Where(sample => Running.Contains(sample.Name)))
            sample.Before!();
        LifeController.Instance.StartInfiniteTimer(1e9);
    }
}
