using System.Diagnostics;
using Marrowbloom.Board;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Workbench.Bench;

/// <summary>What ten downloaded episodes add to a start, and what it costs to open one of their levels.</summary>
internal static class Downloading
{
    private const int Count = 10;
    private const int Rounds = 15;

    public static IEnumerable<Figure> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        var assets = new AssetStore(ContentFolder.Find(), downloaded: null, Console.Error.WriteLine);
        GameHost Start(string player)
        {
            var host = new GameHost(new HostOptions { DataFolder = Path.Combine(folder, player), Assets = assets });
            GameStart.Prepare(host);
            return host;
        }

        try
        {
            Start("without").Quit();
            StoreEpisodes(Start("with"));
            // neither is stepped, so neither saves
            var added = Figure.Median(Enumerable.Range(0, Rounds)
                .Select(_ => -Milliseconds(() => Start("without")) + Milliseconds(() => Start("with"))));
            var opening = Figure.Median(Enumerable.Range(0, Rounds).Select(round => Milliseconds(() =>
                new GameObject(GameHost.Current.Root)
                    .Add(new GamePlay(LevelLoader.ReadOfMainMap(UserProfile.TotalLevels - round)!, seed: 1)))));
            var read = UpdateManager.Instance.EpisodeDetails.Count;
            return
            [
                new($"{read} downloaded episodes add to a start", added, 20, "ms"),
                new("opening a downloaded level", opening, 5, "ms"),
            ];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void StoreEpisodes(GameHost host)
    {
        foreach (var episode in Enumerable.Range(UpdateManager.PredefinedEpisodes + 1, Count))
        {
            DownloadedLevels.OfEpisodes.Save(EpisodeFile.NameOf(episode), $"""
                <Episode>
                  <TotalLevels value="30" /><EpisodeNumber value="{episode}" /><EpisodeName value="" />
                  <Frequencies><RateButton value="" /><RatePopup value="" /><FbLogin value="" /></Frequencies>
                  <HardLevelDetails value="" />
                </Episode>
                """);
            for (var level = 1; level <= Episodes.Levels; level++)
            {
                var name = LevelFiles.NameOf(((episode - 1) * Episodes.Levels) + level);
                DownloadedLevels.OfEpisodes.Save(name, host.Assets.Text($"Xmls/Levels/Level-{level}")!);
            }

            ContentPreferences.XmlDownloaded(episode).Value = true;
        }

        UpdateManager.Instance.CheckForNewEpisode(UserProfile.PackagedLevels + (Count * Episodes.Levels));
        host.Quit();
    }

    private static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
