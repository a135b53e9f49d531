using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using static System.FormattableString;

namespace Marrowbloom.Engine.Tests.Scene;

/// <summary>Waits, timers and tweens end in the step that their stated time names.</summary>
public sealed class TimesTests
{
    [Theory]
    [InlineData(1.0 / 60, 1, 30, 6)]
    [InlineData(0.05, 1, 10, 2)]
    public void Waits_timers_and_tweens_end_in_their_step(double step, int shortest, int half, int chained)
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var ends = new List<(string What, int Step)>();
        var steps = 0;
        void End(string what) => ends.Add((what, steps));

        IEnumerator<Wait> After(Wait wait, string what)
        {
            yield return wait;
            End(what);
        }

        box.Run(After(Wait.Seconds(0.0001), "shortest"));
        box.Run(After(Wait.Seconds(0.5), "wait"));
        box.After(0.5, () => End("timer"));
        box.MoveTo(new Vector2(1, 0), 0.5).OnEnd(() => End("tween"));
        var last = box.Run(After(Wait.Seconds(0.1), "chain 4"));
        for (var i = 3; i >= 1; i--)
            last = box.Run(After(Wait.For(last), $"chain {i}"));
        for (steps = 1; steps <= half; steps++)
            host.Step(step);

        Assert.Equal(
            [("shortest", shortest), ("chain 4", chained), ("chain 3", chained), ("chain 2", chained), ("chain 1", chained),
                ("tween", half), ("wait", half), ("timer", half)],
            ends);
    }

    [Fact]
    public void A_beat_does_not_drift_and_shorter_timers_come_first()
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var beats = 0;
        box.Every(1, 1, () => beats++);
        host.Run(600);
        Assert.Equal(600, beats);

        var order = new List<string>();
        box.After(0.12, () => order.Add(Invariant($"0.12 at {host.Clock.Game:0.00}")));
        box.After(0.11, () => order.Add(Invariant($"0.11 at {host.Clock.Game:0.00}")));
        for (var i = 0; i < 3; i++)
            host.Step(0.05);
        Assert.Equal(["0.11 at 600.15", "0.12 at 600.15"], order);
    }

    // 0.1 + 0.15 and 0.25 are one moment whatever the clock's last digits make of it, else a replay depends on the hour
    [Fact]
    public void Of_one_moment_the_older_comes_first_at_any_time()
    {
        var host = new GameHost();
        var order = "";
        IEnumerator<Wait> Chain()
        {
            yield return Wait.Seconds(0.1);
            yield return Wait.Seconds(0.15);
            order += "chain ";
        }

        for (var i = 0; i < 200; i++)
        {
            order = "";
            host.Root.After(0.25, () => order += "timer ");
            host.Root.Run(Chain());
            host.Run(0.5);
            Assert.Equal("timer chain ", order);
        }
    }

    [Theory]
    [InlineData(1.0 / 60)]
    [InlineData(0.05)]
    public void Waits_in_a_row_add_up(double step)
    {
        var host = new GameHost();
        var end = 0.0;
        IEnumerator<Wait> Row()
        {
            for (var i = 0; i < 10; i++)
                yield return Wait.Seconds(0.07);
            end = host.Clock.Game;
        }

        host.Root.Run(Row());
        while (end == 0)
            host.Step(step);
        Assert.Equal(0.7, end, 0.001);
    }

    [Theory]
    [InlineData(1.0 / 60)]
    [InlineData(0.05)]
    public void Tweens_keep_to_the_time_of_waits_however_they_were_begun(double step)
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var order = new List<string>();
        var end = 0.0;
        // begun amid a step: a movement ends before a wait of its length all the same
        box.After(0.07, () =>
        {
            box.After(0.12, () => order.Add("timer"));
            box.MoveTo(Vector2.One, 0.12).OnEnd(() => order.Add("tween"));
        });
        void Move(int left) => box.TurnBy(10, 0.07).OnEnd(() =>
        {
            if (left > 1)
                Move(left - 1);
            else
                end = host.Clock.Game;
        });

        Move(10);
        while (end == 0)
            host.Step(step);
        Assert.Equal(["tween", "timer"], order);
        Assert.Equal(0.7, end, 0.001);
    }

    [Fact]
    public void Nothing_ends_in_the_step_that_began_it()
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var steps = 0;
        var seen = new List<int>();
        IEnumerator<Wait> Frames()
        {
            yield return Wait.Seconds(0.1);
            seen.Add(steps);
            yield return Wait.Frame;
            seen.Add(steps);
            yield return Wait.Seconds(0);
            seen.Add(steps);
            yield return Wait.Until(() => true);
            seen.Add(steps);
            yield return Wait.Seconds(0.00001);
            seen.Add(steps);
        }

        box.Run(Frames());
        for (steps = 1; steps < 20; steps++)
            host.Step();
        Assert.Equal([6, 7, 8, 8, 9], seen);
    }

    [Fact]
    public void Long_frames_and_time_away_move_the_right_clocks()
    {
        var host = new GameHost();
        host.Frame(1);
        Assert.Equal((0.2, 1), (Math.Round(host.Clock.Game, 6), host.Clock.Uptime));

        var news = new List<string>();
        host.Paused.Subscribe(host.Root, () => news.Add($"paused {host.Clock.Uptime}"));
        host.Resumed.Subscribe(host.Root, () => news.Add($"resumed {host.Clock.Uptime}"));
        var ticks = 0;
        host.Root.Every(1, 1, () => ticks++);
        host.Away(3600);
        Assert.Equal(["paused 1", "resumed 3601"], news);
        Assert.Equal(0, ticks);
    }

    [Fact]
    public void The_newer_tween_writes_and_the_older_still_makes_its_end_call()
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var ends = new List<double>();
        box.MoveXTo(10, 1).OnEnd(() => ends.Add(Math.Round(host.Clock.Game, 3)));
        host.Run(0.5);
        Assert.Equal(7.5f, box.Position.X, 0.001f);

        box.MoveTo(new Vector2(0, 4), 1).OnEnd(() => ends.Add(Math.Round(host.Clock.Game, 3)));
        var highest = 0f;
        var before = box.Position.X;
        for (var i = 0; i < 70; i++)
        {
            host.Step();
            highest = Math.Max(highest, box.Position.X - before);
            before = box.Position.X;
        }

        Assert.Equal([1, 1.5], ends);
        Assert.Equal(0, highest);
        Assert.Equal(new Vector2(0, 4), box.Position);

        // one that waits its turn goes on from where the first has led
        box.MoveXTo(10, 1);
        box.MoveXTo(5, 1).SetDelay(1);
        host.Run(1);
        Assert.Equal(10, box.Position.X, 0.001f);
        host.Run(1);
        Assert.Equal(5, box.Position.X, 0.001f);

        // in whichever order they were asked for
        box.MoveXTo(1, 1).SetDelay(1);
        box.MoveXTo(8, 1);
        host.Run(2);
        Assert.Equal(1, box.Position.X, 0.001f);

        // but one whose turn comes while a newer one is on its way does not turn that around
        ends.Clear();
        box.MoveXTo(10, 0.2).SetDelay(0.3).OnEnd(() => ends.Add(host.Clock.Game));
        host.Run(0.2);
        box.MoveXTo(-5, 0.2);
        host.Run(1);
        Assert.Equal(-5, box.Position.X, 0.001f);
        Assert.Single(ends);
    }

    [Fact]
    public void A_path_is_walked_at_even_speed_and_speed_sets_the_time()
    {
        var path = new EvenPath(new Vector2(0, 0), new Vector2(1, 0), new Vector2(10, 0));
        Assert.Equal(path.Length / 10, Vector2.Distance(path.At(0.8f), path.At(0.9f)), 0.01f);
        Assert.Equal(path.Length / 10, Vector2.Distance(path.At(0.4f), path.At(0.5f)), 0.01f);

        var host = new GameHost();
        var box = new GameObject(host.Root);
        var end = 0.0;
        box.MoveAtSpeed(new Vector2(3, 4), 2.5).SetDelay(1).OnEnd(() => end = host.Clock.Game);
        host.Run(4);
        Assert.Equal(3, end, 0.001);
    }

    [Fact]
    public void Idle_steps_are_skipped_without_a_trace()
    {
        static (double, float, int) Play(bool stepwise)
        {
            var host = new GameHost();
            var box = new GameObject(host.Root);
            var seen = (0.0, 0f, 0);
            box.MoveXTo(10, 7).SetEase(Ease.InOutSine).SetLoops(2, back: true).OnLap(() => seen.Item3++);
            box.After(3.21, () => seen = (Math.Round(host.Clock.Game, 6), MathF.Round(box.Position.X, 3), seen.Item3));
            for (var i = 0; stepwise && i < 900; i++)
                host.Step();
            if (!stepwise)
                host.Run(15);
            return seen;
        }

        Assert.Equal(Play(stepwise: true), Play(stepwise: false));
    }
}
