using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Bosses;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Sound;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.Tutorials;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>
/// Elements with their figures on the level's screen: what is heard of them, and what they leave behind.
/// </summary>
public sealed class ElementsOnScreenTests : ISoundDevice
{
    private const string Beside = "\n\n112323\nA23232\n323232";

    private readonly List<SoundTake> _heard = [];
    private readonly List<string> _faults = [];
    private readonly GameHost _host;

    public ElementsOnScreenTests()
    {
        _host = new GameHost(new HostOptions { OpenSound = () => this, Log = _faults.Add });
        GameStart.Prepare(_host);
        UserProfile.CurrentLevel = 28;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Big_worms_yawn_only_while_sound_is_on(bool isOn)
    {
        if (!isOn)
            AudioManager.Instance.SoundStatus.Toggle();
        Open("goals big-worms\nlegend P big-worm 3, Q big-worm 3, S big-worm 3\n\n112323\nPPQQSS\nPPQQSS");

        Watch(seconds: 200, step: 1);

        Assert.Equal(isOn, Heard("bigYawn") > 0);
    }

    [Theory]
    [InlineData("9 tins", "tin-machine", 2)]
    [InlineData("9 red", "bee red 1", 1)]
    [InlineData("9 jelly", "bubble-machine", 1)]
    [InlineData("9 frozen-fruit", "frozen-machine", 1)]
    [InlineData("9 red", "generator red 3", 1)]
    [InlineData("9 red", "rocket-box", 3)]
    public void A_level_that_is_left_in_mid_throw_leaves_nothing_behind(string goals, string word, int hits)
    {
        var screen = Open($"goals {goals}\nlegend A {word}{Beside}");
        var level = screen.Level!;
        var thrower = level.Grid[1, 0].Element!;
        for (var hit = 1; hit < hits; hit++)
            thrower.TakeHit(Hit.Area);
        level.Input.Tap(new(0, 0));
        Assert.True(_host.RunUntil(() => level.Throws.InAir > 0, 5));
        Watch(seconds: 0.1);
        var before = level.Elements.All.Count + level.Grid.UsableCells.Sum(cell => cell.Jelly);

        StackManager.Instance.Take(screen);
        Assert.True(_host.RunUntil(() => !screen.Object.IsAlive, 1));
        _heard.Clear();
        Watch(seconds: 3);

        Assert.Equal((0, true), (level.Throws.InAir, _host.Gate.IsOpen));
        Assert.Equal(before, level.Elements.All.Count + level.Grid.UsableCells.Sum(cell => cell.Jelly));
        Assert.Empty(_heard);
        Assert.Empty(_faults);
    }

    [Fact]
    public void Every_element_of_one_cell_finds_its_pictures_effects_and_sounds()
    {
        var level = Open("goals 9 red\n\n112323\n232323\n323232").Level!;
        foreach (var form in Catalogue.Forms.Where(form => form.Shape is null && (form.Cell ?? form.Piece) is not null))
        {
            var element = level.Changes.Put(level.Grid[1, 1], form);
            var (figure, look) = (element.Figure!, element.Look);
            foreach (var picture in look.Pictures.Append(look.FlightPicture).OfType<string>())
                figure.Stage.Picture(picture, (int)element.Colour);
            foreach (var sound in look.HitSounds.Append(look.FlightSound).OfType<string>())
                _host.Sound.Play(sound);
            figure.OnHit(Hit.Area);
            figure.OnActed(0);
            figure.OnLeft();
            level.Changes.Remove(element);
        }

        Assert.Empty(_faults);
    }

    [Fact]
    public void A_cover_sways_like_a_piece_while_a_tool_waits()
    {
        var level = Open($"goals nuts\nlegend A coconut{Beside}").Level!;
        var nut = level.Grid[1, 0].Cover!.Figure!.Holder;
        level.PanelPowers.Lent = PanelPower.Hammer;

        level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        _host.Run(0.6);
        Assert.NotEqual(0, nut.Turn);

        level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        _host.Run(0.1);
        Assert.Equal(0, nut.Turn);
    }

    [Fact]
    public void An_element_lands_on_its_goal_with_a_chime_and_a_late_skip_starts_no_second_fireworks()
    {
        var level = Open($"goals tins\nlegend A tin{Beside}").Level!;
        level.Input.Tap(new(0, 0));
        Assert.True(_host.RunUntil(() => Heard("victory") > 0, 30));

        level.Bonus.Skip();

        Assert.Equal((1, 0, 1), (Heard("ObjectiveCollect"), Heard("collectPunch1"), Heard("fireWorkSound")));
        Assert.Empty(_faults);
    }

    [Fact]
    public void A_piece_splashes_on_the_boss_and_the_loop_of_a_power_replaces_the_music()
    {
        var level = Open("goals 1 boss\nset boss1HealthCount 9\nset BossAttackInterval 0\n\n1123\n2323").Level!;

        level.Crew<BossCrew>().Boss.DestroyCollectBossCandy(PieceColour.Red);
        UIAudioController.Instance.Fun();
        Watch(seconds: 1);

        Assert.Equal((1, 1), (Heard("collectPunch1"), Heard("powerBgSound2")));
        Assert.Empty(_faults);
    }

    ISoundVoice ISoundDevice.Start(SoundTake take, double volume, bool loops)
    {
        _heard.Add(take);
        return new SilentDevice(() => _host.Clock.Game).Start(take, volume, loops);
    }

    [Fact]
    public void A_piece_shrinks_before_it_becomes_a_power_and_comes_back_after_a_skip()
    {
        var screen = Open($"goals tins\nlegend A tin{Beside}");
        var level = screen.Level!;
        level.Input.Tap(new(0, 0));
        Assert.True(_host.RunUntil(() => Heard("remainingMoves_1") > 0, 30));
        _host.Run(0.5);
        var pieces = Lesson.All<PieceObject>(screen.Object).Where(thing => thing.IsShown).ToList();
        Assert.True(_host.RunUntil(() => pieces.Any(thing => thing.Scale.X < 0.6f && thing.Piece!.IsPlain), 0.5));

        level.Bonus.Skip();
        _host.Run(0.8);

        Assert.All(pieces, thing => Assert.Equal(1, thing.Scale.X));
    }

    private int Heard(string sound) => _heard.Count(_host.Sound.Find(sound)!.Takes.Contains);

    private GamePlayUI Open(string sketch)
    {
        var screen = StackManager.Instance.SpawnUIScreen<GamePlayUI>(
            window => window.Trial = LevelSketch.Read($"moves 3\n{sketch}"))!;
        Assert.True(_host.RunUntil(() => screen.Level!.Input.IsOpen, 20));
        return screen;
    }

    // figures have their moods while they are drawn
    private void Watch(double seconds, double step = 0.1)
    {
        for (var time = 0.0; time < seconds; time += step)
        {
            _host.Run(step);
            _host.Draw();
        }
    }
}
