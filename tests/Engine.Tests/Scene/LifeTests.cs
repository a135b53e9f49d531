using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using static System.FormattableString;

namespace Marrowbloom.Engine.Tests.Scene;

/// <summary>What hiding and destroying ends, and in which order hooks are called.</summary>
public sealed class LifeTests
{
    [Fact]
    public void Hiding_ends_tasks_subscriptions_and_holds_but_not_timers_and_tweens()
    {
        var host = new GameHost();
        var news = new Signal();
        var box = new GameObject(host.Root);
        var busy = box.Add(new Busy(news));
        host.Run(0.5);
        Assert.False(host.Gate.IsOpen);
        box.IsOn = false;
        busy.Hear(news);
        news.Emit();
        Assert.True(host.Gate.IsOpen);
        host.Run(0.5);
        Assert.Equal(["timer", "tween"], busy.Ends.Order());
    }

    [Fact]
    public void Tasks_that_rest_go_on_in_their_order_and_with_what_was_left_of_their_waits()
    {
        var host = new GameHost();
        var resting = new GameObject(host.Root).Add(new Resting());
        var ends = new List<(string, double)>();
        resting.Run(Note("long", Wait.Seconds(4)));
        resting.Run(Note("short", Wait.Seconds(2)));
        resting.Run(Note("test", Wait.Until(() => host.Clock.Game > 1.5)));
        host.Run(1);
        resting.Object.IsOn = false;
        resting.Run(Note("late", Wait.Seconds(0.5)));
        host.Run(2);
        Assert.Empty(ends);
        resting.Object.IsOn = true;
        host.Run(5);
        Assert.Equal([("test", 3), ("late", 3.5), ("short", 4), ("long", 6)], ends);

        IEnumerator<Wait> Note(string name, Wait wait)
        {
            yield return wait;
            ends.Add((name, Math.Round(host.Clock.Game, 1)));
        }
    }

    [Fact]
    public void Destroying_ends_everything_in_silence_and_leaves_nothing()
    {
        var host = new GameHost();
        var news = new Signal();
        var box = new GameObject(host.Root);
        var busy = box.Add(new Busy(news));
        host.Run(0.5);
        box.Destroy();
        news.Emit();
        host.Run(1);
        Assert.Empty(busy.Ends);
        Assert.Equal((0, 0), (host.LiveObjects, host.LiveWork));

        for (var round = 0; round < 50; round++)
        {
            var parent = new GameObject(host.Root);
            for (var i = 0; i < 500; i++)
                new GameObject(parent).Add(new Busy(news));
            host.Step();
            parent.Destroy();
        }

        Assert.Equal((0, 0), (host.LiveObjects, host.LiveWork));
        Assert.True(host.Gate.IsOpen);
    }

    [Fact]
    public void A_task_that_hides_its_own_object_runs_to_its_next_wait()
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var log = new List<string>();
        IEnumerator<Wait> Hide()
        {
            try
            {
                yield return Wait.Seconds(0.1);
                box.IsOn = false;
                log.Add("goes on");
                yield return Wait.Frame;
                log.Add("never");
            }
            finally
            {
                log.Add("finally");
            }
        }

        IEnumerator<Wait> Follow(GameTask task)
        {
            yield return Wait.For(task);
            log.Add("never");
        }

        var follower = host.Root.Run(Follow(box.Run(Hide())));
        host.Run(1);
        Assert.Equal(["goes on", "finally"], log);
        Assert.True(follower.IsOver && follower.WasStopped);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Steps_that_are_waited_for_end_with_their_owner_even_by_their_own_hand(bool isAtOnce)
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var log = new List<string>();
        IEnumerator<Wait> Count()
        {
            log.Add("counts");
            if (!isAtOnce)
                yield return Wait.Seconds(0.1);
            box.StopTasks();
            log.Add("stops all");
        }

        IEnumerator<Wait> Deliver()
        {
            try
            {
                yield return Wait.For(new List<Wait> { Wait.Seconds(0.1), Wait.Frame }.GetEnumerator());
                log.Add(Invariant($"at {host.Clock.Game:0.00}"));
                yield return Wait.For(Count());
                log.Add("never");
            }
            finally
            {
                log.Add("finally");
            }
        }

        box.Run(Deliver());
        host.Run(1);
        Assert.Equal(0, host.LiveWork);
        Assert.Equal(["at 0.12", "counts", .. isAtOnce ? ["stops all", "finally"] : (string[])["finally", "stops all"]], log);
    }

    [Fact]
    public void Hooks_come_in_the_order_of_a_life()
    {
        var host = new GameHost();
        var parent = new GameObject(host.Root) { IsOn = false };
        var log = new List<string>();
        var box = new GameObject(parent);
        var hooks = box.Add(new Hooks(log));
        new GameObject(box).Add(new Hooks(log) { Text = "child" });
        hooks.Text = "set later";
        Assert.Empty(log);

        parent.IsOn = true;
        host.Step();
        parent.IsOn = false;
        parent.IsOn = true;
        host.Step();
        parent.Destroy();
        Assert.Equal(
            ["wake set later", "show set later", "wake child", "show child", "first set later", "first child",
                "hide child", "hide set later", "show set later", "show child",
                "hide child", "hide set later", "destroy child", "destroy set later"],
            log);
    }

    [Fact]
    public void A_component_belongs_to_the_game_of_its_object()
    {
        var host = new GameHost();
        var other = new GameHost();
        var busy = host.Root.Add(new Busy(new Signal()));
        other.Run(2);
        Assert.Empty(busy.Ends);
        host.Run(2);
        Assert.Equal(3, busy.Ends.Count);
    }

    [Fact]
    public void The_first_frame_waits_for_the_next_step()
    {
        var host = new GameHost();
        var log = new List<string>();
        host.Post(() => host.Root.Add(new Hooks(log) { Text = "late" }));
        host.Step();
        Assert.Equal(["wake late", "show late"], log);
        host.Step();
        Assert.Equal("first late", log[^1]);
    }

    [Fact]
    public void Code_that_outlives_its_window_leaves_nothing_behind()
    {
        var host = new GameHost();
        var news = new Signal();
        var box = new GameObject(host.Root);
        box.Add(new Closing());
        new GameObject(box);
        IEnumerator<Wait> Close()
        {
            yield return Wait.Frame;
            box.IsOn = false;
            host.Gate.Hold(box);
            news.Connect(box, () => Assert.Fail("nobody listens any more"));
            box.After(0.1, () => Assert.Fail("the timer's owner is gone"));
            box.MoveTo(Vector2.One, 0.1);
            box.Lift(1);
            new GameObject(box).After(0.1, () => Assert.Fail("it was built below what is gone"));
            var moved = new GameObject(host.Root);
            moved.MoveBelow(box);
            moved.After(0.1, () => Assert.Fail("it went below what is gone"));
        }

        box.Run(Close());
        host.Run(1);
        news.Emit();
        Assert.Equal((0, 0, true), (host.LiveObjects, host.LiveWork, host.Gate.IsOpen));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_switched_on_again_while_it_hides_is_shown(bool isByChild)
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var child = new GameObject(box);
        (isByChild ? child : box).Add(new Stubborn(box));
        var log = new List<string>();
        child.Add(new Hooks(log) { Text = "child" });
        box.IsOn = false;
        Assert.Equal((true, true, true), (box.IsOn, box.IsShown, child.IsShown));
        Assert.Equal(["wake child", "show child", "hide child", "show child"], log);
        box.Destroy();
        Assert.False(box.IsShown || child.IsShown);
    }

    [Fact]
    public void A_component_removed_in_mid_task_ends_in_silence()
    {
        var host = new GameHost();
        var log = new List<string>();
        var hooks = host.Root.Add(new Hooks(log) { Text = "it" });
        IEnumerator<Wait> Leave()
        {
            yield return Wait.Seconds(0.1);
            hooks.Remove();
            log.Add("goes on");
            yield return Wait.Frame;
            log.Add("never");
        }

        hooks.Run(Leave());
        host.Run(1);
        Assert.Equal(["wake it", "show it", "first it", "hide it", "destroy it", "goes on"], log);
        Assert.Equal((0, null), (host.LiveWork, host.Root.Get<Hooks>()));
    }

    [Fact]
    public void In_a_window_an_error_ends_only_the_work_that_raised_it()
    {
        var log = new List<string>();
        var host = new GameHost(new HostOptions { IsHeadless = false, Log = _ => log.Add("error") });
        static bool Fail() => throw new InvalidOperationException("on purpose");
        IEnumerator<Wait> Broken(bool isAtOnce)
        {
            try
            {
                var steps = 0;
                yield return Wait.Until(() => (isAtOnce || steps++ > 2) && Fail());
            }
            finally
            {
                log.Add("finally");
            }
        }

        IEnumerator<Wait> Follow(GameTask task)
        {
            yield return Wait.For(task);
            log.Add("goes on");
        }

        var news = new Signal();
        news.Subscribe(host.Root, () => Fail());
        news.Subscribe(host.Root, () => log.Add("heard"));
        host.Root.After(0.1, () => Fail());
        host.Root.After(0.1, news.Emit);
        host.Post(() => Fail());
        host.Run(0.2);
        Assert.Equal(["error", "error", "error", "heard"], log);
        log.Clear();
        foreach (var isAtOnce in (bool[])[true, false])
            host.Root.Run(Follow(host.Root.Run(Broken(isAtOnce))));
        host.Run(1);
        Assert.Equal(["error", "finally", "goes on", "error", "finally", "goes on"], log);
        log.Clear();
        host.Root.Count(0, 1, 0.01, _ => Fail()).OnEnd(() => log.Add("ends"));
        host.Run(0.1);
        Assert.Equal(["error", "ends"], log);
    }

    [Fact]
    public void A_signal_skips_who_left_and_waits_with_who_came()
    {
        var host = new GameHost();
        var signal = new Signal();
        var heard = new List<int>();
        Work? second = null;
        var added = false;
        signal.Subscribe(host.Root, () =>
        {
            heard.Add(1);
            second!.Stop();
            if (!added)
                signal.Subscribe(host.Root, () => heard.Add(4));
            added = true;
        });
        second = signal.Subscribe(host.Root, () => heard.Add(2));
        signal.Subscribe(host.Root, () => heard.Add(3));
        signal.Emit();
        Assert.Equal([1, 3], heard);
        heard.Clear();
        signal.Emit();
        Assert.Equal([1, 3, 4], heard);
    }

    [Fact]
    public void The_gate_opens_with_the_newest_block_and_the_last_hold()
    {
        var host = new GameHost();
        host.Gate.Block(2);
        host.Run(1);
        host.Gate.Block(0.5);
        host.Run(0.45);
        Assert.False(host.Gate.IsOpen);
        host.Run(0.05);
        Assert.True(host.Gate.IsOpen);

        var box = new GameObject(host.Root);
        var hold = host.Gate.Hold(box);
        host.Gate.Hold(box);
        hold.Stop();
        hold.Stop();
        Assert.False(host.Gate.IsOpen);
        box.IsOn = false;
        Assert.True(host.Gate.IsOpen);
    }

    [Fact]
    public void Places_hold_through_turned_and_scaled_parents()
    {
        var host = new GameHost();
        var parent = new GameObject(host.Root) { Position = new(3, 1), Turn = 90, Scale = new(2, 2) };
        var box = new GameObject(parent) { Position = new(1, 0) };
        Assert.True(Vector2.Distance(new(3, 3), box.WorldPosition) < 0.0001f);
        box.MoveBelow(host.Root);
        Assert.True(Vector2.Distance(new(3, 3), box.Position) < 0.0001f);
        box.WorldPosition = new(5, 5);
        Assert.Equal(new(5, 5), box.Position);
    }

    [Fact]
    public void Steady_frames_allocate_nothing_with_ten_thousand_tasks_timers_and_tweens()
    {
        var host = new GameHost();
        var ticks = 0;
        for (var i = 0; i < 10_000; i++)
        {
            var box = new GameObject(host.Root);
            box.MoveTo(new(1, 1), 1000);
            box.Every(0.5, 0.5, () => ticks++);
            box.Run(Forever());
        }

        host.Run(1);
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 60; i++)
                host.Step();
        }));
        Assert.True(ticks > 30_000);

        static IEnumerator<Wait> Forever()
        {
            while (true)
                yield return Wait.Seconds(0.5);
        }
    }

    private sealed class Resting : Component
    {
        protected override bool RestsWhenHidden => true;
    }

    private sealed class Busy(Signal news) : Component
    {
        public List<string> Ends { get; } = [];

        public void Hear(Signal news) => Listen(news, () => Ends.Add("news"));

        protected override void OnShow()
        {
            Run(Wait1());
            After(1, () => Ends.Add("timer"));
            Object.MoveTo(Vector2.One, 1).OnEnd(() => Ends.Add("tween"));
            Hear(news);
            Host.Gate.Hold(this);
        }

        private IEnumerator<Wait> Wait1()
        {
            yield return Wait.Seconds(1);
            Ends.Add("task");
        }
    }

    private sealed class Closing : Component
    {
        protected override void OnHide() => Object.Destroy();
    }

    private sealed class Stubborn(GameObject box) : Component
    {
        protected override void OnHide() => box.IsOn = box.IsAlive;
    }

    private sealed class Hooks(List<string> log) : Component
    {
        public string Text { get; set; } = "";

        protected override void OnWake() => log.Add($"wake {Text}");

        protected override void OnShow() => log.Add($"show {Text}");

        protected override void OnFirstFrame() => log.Add($"first {Text}");

        protected override void OnHide() => log.Add($"hide {Text}");

        protected override void OnDestroy() => log.Add($"destroy {Text}");
    }
}
