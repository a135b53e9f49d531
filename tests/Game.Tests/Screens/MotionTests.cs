using Marrowbloom.Engine.Animation;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Cage;
using Marrowbloom.Game.Screens.Mascot;
using Marrowbloom.Game.Screens.Motions;
using Marrowbloom.Game.Spare.Motions;
using Marrowbloom.Game.Spare.Parts;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class MotionTests
{
    private readonly GameHost _host = new();

    [Theory]
    [InlineData("Star", 2, "clap")]
    [InlineData("LevelComplete", 0, "jump")]
    [InlineData("Star", 9, null)]
    [InlineData("Sneeze", 0, null)]
    public void Marlo_reacts_to_what_he_knows(string word, int number, string? clip)
    {
        var marlo = new MarloFigure(_host.Root);
        string? started = null;
        marlo.Animator.Started.Connect(marlo, name => started = name);
        marlo.Add(new S_GamePlayPlatForm(marlo.Animator)).PlayAudio(word, number);
        Assert.Equal(clip, started);
    }

    [Fact]
    public void A_figures_effects_are_switched_by_its_clips_and_its_loop_can_be_stopped()
    {
        var marlo = new MarloFigure(_host.Root);
        var (dust, hat, leaves, glow) = (Thing(), Thing(), Thing(), Thing());
        dust.IsOn = leaves.IsOn = glow.IsOn = false;
        var effects = marlo.Add(new ActivateSkeletonParticles(marlo.Animator, dust));
        effects.ObjToDeactivateOnAnimStart["stop"] = hat;
        var plant = marlo.Add(new AnimatorRandomChange(marlo.Animator, "hi"));
        plant.LeafParticles.Add(leaves);
        plant.LeafGlowParticles.Add(glow);
        var voice = marlo.Add(new S_GamePlayPlatForm(marlo.Animator));

        effects.ActivateParticle(0);
        plant.Activateparticles();
        plant.ActiveGlow();
        voice.PlayAudio("LoopAnimationJump", 0);
        Assert.Equal((true, true, true, false), (dust.IsOn, hat.IsOn, leaves.IsOn, glow.IsOn));

        _host.Run(0.6);
        effects.DeActivateParticle(0);
        voice.StopLoop();
        Assert.Equal((false, false, true), (dust.IsOn, hat.IsOn, glow.IsOn));
    }

    [Fact]
    public void Fireworks_light_one_by_one()
    {
        var show = Thing();
        var fireworks = Enumerable.Range(0, 5).Select(_ => new GameObject(show)).ToList();
        show.Add(new FireWorkRandomPosition());
        for (var lit = 0; lit <= 3; lit++)
        {
            Assert.Equal(lit, fireworks.Count(firework => firework.IsOn));
            _host.Run(0.36);
        }

        show.IsOn = false;
        Assert.DoesNotContain(fireworks, firework => firework.IsOn);
    }

    [Fact]
    public void Fades_come_and_go_on_time()
    {
        var (glow, backdrop) = (Thing(), Thing());
        glow.Add(new AlphaAnim());
        backdrop.Add(new FadeAlpha()).FadeOutAlpha(0.1, 0.15, destroyTransform: false);
        _host.Run(0.32);
        Assert.Equal((0.8f, true), (glow.Alpha, backdrop.IsOn));
        _host.Run(1.5);
        Assert.Equal((0, false), (glow.Alpha, backdrop.IsOn));
    }

    [Theory]
    [InlineData(1.0 / 20)]
    [InlineData(1.0 / 144)]
    public void A_turn_does_not_depend_on_the_frame_rate(double frame)
    {
        var wheel = Thing();
        wheel.Add(new Rotaion_Z_axis(2));
        _host.Run(1, frame);
        Assert.InRange(wheel.Turn, 118, 122);
    }

    [Fact]
    public void A_clip_that_speeds_up_goes_on_from_where_it_is()
    {
        var calls = 0;
        var clip = new Clip<GameObject>(2).At(0.5, _ => calls++).At(2, _ => calls++);
        var animator = Thing().Add(new Animator(new Dictionary<string, Clip<GameObject>> { ["run"] = clip }));
        animator.Play("run");
        _host.Run(1);
        Thing().Add(new Disco_rotate(animator, 4));
        _host.Run(0.2);
        Assert.Equal(1, calls);
        _host.Run(0.1);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void The_hand_taps_twice_and_later_once()
    {
        var hand = Thing().Add(new CageModeHandHelp());
        _host.Run(5);
        Assert.Equal((2, false), (hand.Taps, hand.IsShown));
        hand.Object.IsOn = true;
        _host.Run(2.5);
        Assert.Equal((3, false), (hand.Taps, hand.IsShown));
    }

    [Fact]
    public void A_tap_opens_the_cage()
    {
        GameStart.Prepare(_host);
        StackManager.Instance.SpawnUIScreen<CageModeRewardsPopup>();
        _host.Run(1);
        _host.Tap(_host.Device.Width / 2f, _host.Device.Height / 2f);
        _host.Run(1.5);
        Assert.Equal((1, 0), (_host.Count("icons/chest-gold-open"), _host.Count("ui/lock")));
    }

    private GameObject Thing() => new(_host.Root);
}
