using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// The textures that the first picture after a tap on Play has to wait for, from the start of the game on and each time
/// after the map. Their size tells more than the time, which hangs on the machine.
/// </summary>
internal static class GoingToPlay
{
    private const int FirstLevel = 24;
    private const int Levels = 4;

    public static IEnumerable<Figure> Measure()
    {
        using var screen = new OffScreen();
        var device = new DeviceFacts { Width = 1080, Height = 1920 };
        var host = new GameHost(new HostOptions { IsHeadless = false, Device = device });
        GameStart.Begin(host);
        SeeFor(7);
        SamplePlayer.Reach(FirstLevel + Levels);
        var made = new List<long>();
        for (var level = FirstLevel; level < FirstLevel + Levels; level++)
        {
            StackManager.Instance.SpawnUIScreen(EpisodeScreen.ScreenName, loadTime: 1);
            SeeFor(8);
            UserProfile.CurrentLevel = level;
            var before = screen.TexturesMade;
            StackManager.Instance.SpawnUIScreen("GamePlay", loadTime: 1);
            See();
            made.Add(screen.TexturesMade - before);
            SeeFor(6);
            StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
        }

        yield return new("the first Play waits for textures of", made[0] / 1048576.0, 12, "MB");
        yield return new("  each later one", made.Skip(1).Max() / 1048576.0, 12, "MB");

        void See()
        {
            host.Step();
            screen.Draw(host.Draw());
        }

        void SeeFor(double seconds)
        {
            for (var end = host.Clock.Game + seconds; host.Clock.Game < end;)
            {
                host.Run(0.25);
                See();
            }
        }
    }
}
