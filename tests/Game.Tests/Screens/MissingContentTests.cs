using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class MissingContentTests : IDisposable
{
    private readonly string _bare = Directory.CreateTempSubdirectory("marrowbloom-bare-").FullName;

    public void Dispose() => Directory.Delete(_bare, true);

    [Fact]
    public void A_level_without_pictures_letters_and_sounds_plays_the_same_and_names_each_once()
    {
        var content = ContentFolder.Find();
        foreach (var folder in (string[])["Xmls", "config", "texts"])
        {
            foreach (var file in Directory.EnumerateFiles(Path.Combine(content, folder), "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(_bare, Path.GetRelativePath(content, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        }

        var (whole, bare) = (Play(content), Play(_bare));
        Assert.Equal((whole.Hash, whole.Moves), (bare.Hash, bare.Moves));
        Assert.DoesNotContain(whole.Log, line => line.Contains("picture"));
        Assert.Contains("There is no picture 'board/cell'.", bare.Log);
        Assert.Equal(bare.Log.Distinct(StringComparer.OrdinalIgnoreCase), bare.Log);
    }

    private static (ulong Hash, int Moves, List<string> Log) Play(string content)
    {
        var log = new List<string>();
        var host = new GameHost(new HostOptions { Assets = new AssetStore(content, null, log.Add), Log = log.Add });
        GameStart.Prepare(host);
        UserProfile.CurrentLevel = 10;
        var level = ((GamePlayUI)StackManager.Instance.SpawnUIScreen("GamePlay")!).Level!;
        var player = new CarefulPlayer();
        while (level.Outcome is null && host.RunUntil(() => level.Input.IsOpen || level.Outcome is not null)
            && level.Outcome is null && player.Choose(level) is { } place)
        {
            level.Input.Tap(place);
            host.Draw();
        }

        return (level.StateHash, level.MovesMade, log);
    }
}
