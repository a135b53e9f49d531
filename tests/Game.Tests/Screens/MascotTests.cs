using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Mascot;
using Marrowbloom.Game.Spare.Parts;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>Marlo beside the board: where he stands, and what he hears and says.</summary>
public sealed class MascotTests
{
    private static GamePlayUI Display => LevelFlow.Running!.Display;

    [Theory]
    [InlineData(540, 960, 0)]
    [InlineData(540, 960, 110)]
    [InlineData(540, 1200, 0)]
    [InlineData(768, 1024, 0)]
    [InlineData(1920, 1080, 0)]
    public void He_stands_whole_and_clear_of_the_tallest_board_and_the_panels(int width, int height, int banner)
    {
        var rows = string.Join('\n', Enumerable.Repeat("ooooooo", 9));
        using var game = new PlayedGame(28, $"moves 10\ngoals 90 blue\n\n{rows}");
        game.Play();
        game.Host.Resize(width, height);
        Display.KeepFootFree(banner);
        game.Host.Run(1);

        var figure = Display.Mascot!.Figure;
        var marlo = new Box(new(-MarloFigure.Side * 0.45f, 0), new(MarloFigure.Side * 0.45f, MarloFigure.Side))
            .Under(figure.WorldMatrix);
        Assert.True(figure.IsOn && figure.Scale.X > 0.6f);
        Assert.True(marlo.Least.Y > -GameView.WorldHeight / 2);
        var panel = Display.Object.All<PowerPanel>().Single();
        Assert.False(marlo.Touches(panel.Box.Under(panel.WorldMatrix)));
        var (first, last) = (Display.PlaceOf(game.Level.Grid[8, 0]), Display.PlaceOf(game.Level.Grid[0, 6]));
        Assert.False(marlo.Touches(new Box(first, last).Grown(new((last.X - first.X) / 12))));
    }

    [Fact]
    public void He_hears_each_moment_of_a_level_and_leaves_its_end_to_the_windows()
    {
        using var game = new PlayedGame(28, "moves 2\ncolours blue red\ngoals 2 orange, 40 blue\n\n22oo\noooo\noooo");
        game.Play();
        var (mascot, heard) = (Display.Mascot!, new List<MascotMoment>());
        mascot.Heard.Connect(mascot, heard.Add);
        UserProfile.ResetCoins(12);

        game.Tap(new(0, 0));
        Heard(MascotMoment.StartAfraidAnimation, MascotMoment.OnObjectiveComplete);
        game.Level.Powers.AddPowerEffectToCandy(game.Level.Grid[2, 0], PowerKind.HorizontalRocket);
        game.Level.Powers.AddPowerEffectToCandy(game.Level.Grid[2, 1], PowerKind.VerticalRocket);
        game.Tap(new(2, 0));
        game.Await("Rescue");
        Heard(MascotMoment.OnPowerCombination, MascotMoment.OnRescue);
        Assert.False(mascot.Figure.IsOn);

        game.Host.TapText("+5 moves");
        Heard(MascotMoment.OnRescueComplete);
        Assert.True(mascot.Figure.IsOn);
        game.Await(() => game.Level.Input.IsOpen);
        game.Level.WinAtOnce();
        Heard(MascotMoment.OnlevelComplete);

        void Heard(params MascotMoment[] moments)
        {
            game.Host.Run(1);
            Assert.Equal(moments.Order(), heard.Where(one => one != MascotMoment.StartUserIdleMode).Order());
            heard.Clear();
        }
    }

    [Fact]
    public void For_a_star_he_claps_and_says_the_line_that_was_asked_for()
    {
        var sounds = new HeardSounds();
        var host = new GameHost(new HostOptions { IsHeadless = false, OpenSound = () => sounds });
        var marlo = new MarloFigure(host.Root);
        marlo.Add(new S_GamePlayPlatForm(marlo.Animator)).PlayAudio("Star", 2);

        Assert.Equal(2, sounds.Takes.Count);
        Assert.Contains(sounds.Takes[0], host.Sound.Find("GirlClapping")!.Takes);
        Assert.Equal(host.Sound.Find("MotivationSound")!.Takes[1], sounds.Takes[1]);
    }
}
