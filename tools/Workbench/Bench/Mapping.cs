using System.Diagnostics;
using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.SectionList;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Microsoft.Xna.Framework;

namespace Marrowbloom.Workbench.Bench;

/// <summary>The map of a player who has won every level: opening it, standing on it and scrolling over it.</summary>
internal static class Mapping
{
    // the arrival is over by then
    private const double Arrival = 6;

    // so many strokes of the wheel, a frame each, lead from end to end
    private const int Frames = 750;
    private const int Stroke = 4;

    private const int DrawnFrames = 150;

    public static IEnumerable<Figure> Measure()
    {
        var host = new GameHost(new HostOptions
        {
            IsHeadless = false,
            Device = new DeviceFacts { Width = 1080, Height = 1920 },
        });
        GameStart.Prepare(host);
        SamplePlayer.Reach(UserProfile.TotalLevels);
        // whoever comes to the map has seen the loading picture
        StackManager.Instance.SpawnUIScreen("MainMenu", loadTime: 0.5);
        host.Run(1);
        host.Draw();

        var start = Stopwatch.GetTimestamp();
        StackManager.Instance.SpawnUIScreen("EpisodeScreen");
        host.Step();
        host.Draw();
        var opening = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        yield return new Figure($"opening the map with {UserProfile.LevelDetails.Count} records", opening, 50, "ms");

        host.Run(Arrival);
        yield return new Figure("  in batches", host.Draw().Batches.Length, 10, "");
        var resting = Scroll(host, 0).Order().ElementAt(Frames / 2).Bytes;
        yield return new Figure("  a frame on it allocates", resting, 0, "bytes");

        start = Stopwatch.GetTimestamp();
        var list = StackManager.Instance.SpawnUIScreen<MapContent>()!;
        host.Step();
        host.Draw();
        yield return new Figure("  opening its list", Stopwatch.GetElapsedTime(start).TotalMilliseconds, 50, "ms");
        host.Run(3);
        var steady = Scroll(host, 0).Order().ElementAt(Frames / 2);
        yield return new Figure("  a frame of that allocates", steady.Bytes, 0, "bytes");
        list.Close();
        host.Run(1);

        // the way down reads the sections, the way back finds them
        Scroll(host, -Stroke);
        var frames = Scroll(host, Stroke);
        yield return new Figure("  a frame of scrolling takes", frames.Average(static frame => frame.Time), 1, "ms");
        yield return new Figure("  and allocates", frames.Order().ElementAt(Frames / 2).Bytes, 0, "bytes");
        yield return new Figure("  with 30 new buttons", frames.Max(static frame => frame.Bytes), 6000, "bytes");

        using var screen = new OffScreen();
        screen.Draw(host.Draw());
        // the best ones, so that a busy machine doesn't count, nor how long this screen takes for any picture
        var drawn = Scroll(host, -1, screen).ToLookup(
            static frame => frame.HasNewPage, static frame => frame.Time);
        yield return new Figure("  new ground adds to a picture", drawn[true].Min() - drawn[false].Min(), 8, "ms");
        yield return new Figure("  the next season waits for textures of", Cross(host, screen), 1, "MB");
    }

    // from the last levels of spring to the first ones of summer, as fast as the map scrolls by itself
    private static double Cross(GameHost host, OffScreen screen)
    {
        const int LastOfSpring = 330;
        var map = StackManager.Instance.Find<EpisodeScreen>()!;
        See(LastOfSpring - 10, 0.5);
        var before = screen.TexturesMade;
        See(LastOfSpring + 10, 1.5);
        return (screen.TexturesMade - before) / 1048576.0;

        void See(int level, double seconds)
        {
            map.ScrollTo(level, seconds);
            for (var end = host.Clock.Game + seconds + 0.1; host.Clock.Game < end;)
            {
                host.Step();
                screen.Draw(host.Draw());
            }
        }
    }

    private static (long Bytes, double Time, bool HasNewPage)[] Scroll(
        GameHost host, float notches, OffScreen? screen = null)
    {
        var frames = new (long Bytes, double Time, bool HasNewPage)[screen is null ? Frames : DrawnFrames];
        var seen = new HashSet<TexturePage>(host.Draw().Batches.ToArray().Select(static batch => batch.Page));
        for (var i = 0; i < frames.Length; i++)
        {
            // reading one pixel waits until the frame before is drawn
            screen?.Target.GetData(0, new Rectangle(0, 0, 1, 1), new Color[1], 0, 1);
            var (bytes, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            if (notches != 0)
                host.Input.Wheel(notches);
            host.Step();
            var picture = host.Draw();
            screen?.Draw(picture);
            var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            var allocated = GC.GetAllocatedBytesForCurrentThread() - bytes;
            var hasNewPage = false;
            foreach (ref readonly var batch in picture.Batches)
                hasNewPage |= seen.Add(batch.Page);
            frames[i] = (allocated, time, hasNewPage);
        }

        return frames;
    }
}
