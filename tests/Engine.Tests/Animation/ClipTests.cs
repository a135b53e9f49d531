using System.Numerics;
using Marrowbloom.Engine.Animation;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tests.Animation;

/// <summary>When clips call code, what interrupts them, and where parts stand.</summary>
public sealed class ClipTests
{
    private readonly GameHost _host = new();
    private readonly List<string> _log = [];

    [Theory]
    [InlineData(1.0 / 60)]
    [InlineData(0.05)]
    public void Events_and_the_end_come_in_order_in_long_steps_too(double step)
    {
        var (_, player) = MakeWorm(idle: null);
        var clip = new Clip<Worm>(0.5).At(0.22, _ => _log.Add("b")).At(0.21, _ => _log.Add("a"));
        Assert.True(player.Play(clip, () => _log.Add("done")));
        _host.Run(0.45, step);
        Assert.Equal(["a", "b"], _log);
        _host.Run(0.05, step);
        Assert.Equal(["a", "b", "done"], _log);
    }

    [Fact]
    public void A_long_step_runs_all_laps_that_it_passes()
    {
        var (_, player) = MakeWorm(idle: new Clip<Worm>(0.02) { Loops = true }.At(0.01, _ => _log.Add("idle")));
        player.Play(new Clip<Worm>(0.055).At(0, _ => _log.Add("start")), () => _log.Add("done"));
        _host.Step(0.05);
        Assert.Equal(["start"], _log);
        _host.Step(0.05);
        Assert.Equal(["start", "done", "idle", "idle"], _log);
    }

    [Fact]
    public void Hiding_ends_a_clip_and_showing_starts_the_idle_one()
    {
        var idle = new Clip<Worm>(1) { Loops = true }.At(0.5, _ => _log.Add("idle"));
        var firm = new Clip<Worm>(1) { IsFirm = true }.At(0.5, _ => _log.Add("firm"));
        var (worm, player) = MakeWorm(idle);
        _host.Run(2);
        Assert.Equal(["idle", "idle"], _log);

        player.Play(firm, () => _log.Add("never"));
        Assert.False(player.Play(idle));
        worm.IsOn = false;
        Assert.False(player.Play(firm));
        _host.Run(1);
        worm.IsOn = true;
        _host.Run(0.6);
        Assert.Equal(["idle", "idle", "idle"], _log);
    }

    [Fact]
    public void Parts_stand_where_their_keys_say_when_code_or_a_picture_looks()
    {
        var nod = new Clip<Worm>(1)
            .Move(worm => worm.Head, (0, 0, 0), (0.5, 2, 4), (1, 0, 0))
            .Turn(worm => worm.Head, (0.5, 90), (1, 0))
            .At(0.5, worm => _log.Add($"{worm.Head.Position} {worm.Head.Turn}"));
        var (worm, player) = MakeWorm(idle: null);
        player.Play(nod);
        _host.Run(0.75);
        Assert.Equal([$"{new Vector2(2, 4)} 90"], _log);
        _host.Draw();
        Assert.Equal((new Vector2(1, 2), 45), (Vector2.Round(worm.Head.Position, MidpointRounding.AwayFromZero), (int)MathF.Round(worm.Head.Turn)));
    }

    private (Worm, ClipPlayer<Worm>) MakeWorm(Clip<Worm>? idle)
    {
        var worm = new Worm(_host.Root);
        return (worm, worm.Add(new ClipPlayer<Worm> { Idle = idle }));
    }

    private sealed class Worm : GameObject
    {
        public Worm(GameObject parent)
            : base(parent) => Head = new GameObject(this);

        public GameObject Head { get; }
    }
}
