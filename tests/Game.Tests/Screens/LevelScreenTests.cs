using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>A level as the player has it: fingers on the board, flights to the goals.</summary>
public sealed class LevelScreenTests
{
    [Fact]
    public void A_level_goes_on_after_a_screen_has_covered_it_at_rest_or_in_a_move()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        for (var moves = 1; moves <= 2; moves++)
        {
            Cover(host, screen);
            Tap(host, level, cell => cell.IsOpen && level.Groups.GroupOf(cell).Count > 1);
            Assert.True(host.RunUntil(() => level.MovesMade == moves && level.Input.IsOpen, 10));
        }

        Tap(host, level, cell => cell.IsOpen && level.Groups.GroupOf(cell).Count > 1);
        host.Run(0.1);
        Cover(host, screen);
        Assert.True(host.RunUntil(() => level.Input.IsOpen, 10));
        Assert.DoesNotContain(level.Grid.UsableCells, cell => cell is { IsOpen: true, Piece: null });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hint_goes_out_under_a_finger_and_comes_back_after_a_refused_tap_but_not_one_that_slides_off(
        bool slides)
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        Assert.True(host.RunUntil(() => IsHinted(screen), 4));
        var place = PixelOf(host, level, cell => cell.IsOpen && level.Groups.GroupOf(cell).Count == 1);
        host.Input.Press(place.X, place.Y);
        host.Step();
        Assert.False(IsHinted(screen));

        host.Input.Release(slides ? 0 : place.X, place.Y);
        Assert.False(host.RunUntil(() => IsHinted(screen), 2.5));
        Assert.Equal(!slides, host.RunUntil(() => IsHinted(screen), 1));
        Assert.True(level.Object.IsScenery, "the board at rest keeps the window at its full rate");

        LevelFlow.Running!.PauseGame();
        host.Run(4);
        Assert.True(level.Object.IsScenery, "so does the pause");
        host.Back();
        Assert.True(host.RunUntil(() => IsHinted(screen), 4));
    }

    [Theory]
    [InlineData("10000 30000 50000", 0.18f, 0.54f)]
    [InlineData("4000 30000 50000", 0.072f, 0.54f)]
    public void Each_star_stands_where_its_score_is_on_the_bar(string scores, params float[] places)
    {
        using var game = new PlayedGame(sketch: $"moves 10\nstars {scores}\ngoals 90 blue\n\n11oooo\noooooo");
        game.Choose();
        game.Play();
        var bar = game.Host.Root.All<StarBar>().Single();
        var stars = bar.Children.OfType<UiImage>().Where(part => part.Sprite!.Name == "ui/star-empty");
        Assert.Equal([.. places, 0.9f], stars.Select(star => MathF.Round(star.Position.X / bar.Size.X, 3)).Order());
    }

    [Fact]
    public void The_bar_grows_by_half_in_a_second_and_stars_light_up_after_their_sparks()
    {
        using var game = new PlayedGame(sketch: "moves 10\nstars 10 20 27\ngoals 90 blue\n\n11oooo\noooooo");
        game.Choose();
        game.Play();
        var bar = game.Host.Root.All<StarBar>().Single();
        var fill = bar.Children.OfType<UiImage>().Single(part => part.Sprite!.Name == "ui/star-bar-fill");
        var start = fill.Size.X;
        Assert.True(game.Host.RunUntil(() => game.Level.Input.IsOpen));
        game.Level.Input.Tap(new(0, 0));
        Assert.True(game.Host.RunUntil(() => fill.Size.X > start, 5));
        game.Host.Run(0.4);
        Assert.Equal(0, Lit());
        game.Host.Run(0.3);
        Assert.Equal(3, Lit());
        game.Host.Run(0.3);
        Assert.InRange((fill.Size.X - start) / bar.Size.X, 0.45, 0.55);

        int Lit() => bar.Children.OfType<UiImage>().Count(part => part.Sprite!.Name == "ui/star-full");
    }

    [Fact]
    public void A_window_that_hides_under_a_held_finger_costs_no_move()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        var place = PixelOf(host, level, cell => cell.IsOpen && level.Groups.GroupOf(cell).Count > 1);
        host.Input.Press(place.X, place.Y);
        host.Step();
        host.Away(1);
        host.Run(1);
        Assert.Equal(0, level.MovesMade);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_hint_goes_out_in_a_shuffle(bool isByPower)
    {
        var (host, screen) = Open(14);
        Assert.True(host.RunUntil(() => IsHinted(screen), 4));
        Assert.True(screen.Level!.Shuffle.CanDeal());
        screen.Level.Run(screen.Level.Shuffle.Deal(isByPower));
        host.Run(0.3);
        Assert.False(IsHinted(screen));
    }

    [Fact]
    public void The_music_rises_in_a_second_when_play_begins_and_the_level_is_noted()
    {
        var host = new GameHost();
        GameStart.Prepare(host);
        UserProfile.CurrentLevel = 14;
        StackManager.Instance.SpawnUIScreen("GamePlay");
        Assert.True(host.RunUntil(() => StackManager.Instance.PeekScreen() is LevelObjective, 5));
        Assert.False(host.Sound.Music.IsPlaying);

        Assert.True(host.RunUntil(() => host.Sound.Music.IsPlaying, 20));
        Assert.Equal("14", host.Preferences.Get("lastPlayedLevel", ""));
        Assert.InRange(host.Sound.Music.Volume, 0.3, 0.35);
        host.Run(1.05);
        Assert.Equal(1, host.Sound.Music.Volume);
    }

    [Theory]
    [InlineData(30, "scenes/blossom")]
    [InlineData(31, "scenes/orchard")]
    [InlineData(150, "scenes/greenhouse")]
    [InlineData(181, "scenes/berries")]
    [InlineData(300, "scenes/windmill")]
    [InlineData(301, "scenes/blossom")]
    [InlineData(331, "scenes/orchard-summer")]
    [InlineData(600, "scenes/windmill-summer")]
    [InlineData(601, "scenes/blossom-summer")]
    [InlineData(2490, "scenes/garden-feast")]
    public void The_garden_behind_a_level_comes_again_after_ten_sections_in_the_season_of_the_map(int level, string garden)
    {
        var scenery = new LevelScenery(new UiCanvas(new GameHost().Root), level);
        Assert.Equal(garden, scenery.All<UiImage>()[0].Sprite!.Name);
    }

    [Fact]
    public void Each_garden_takes_over_the_textures_of_the_last_one()
    {
        var host = new GameHost();
        var sizes = Enumerable.Range(0, 83).Select(section => LevelScenery.PicturesOf(section * 30 + 1)
            .Select(picture => host.Assets.Sprite(picture)!.Page).Select(page => (page.Width, page.Height)).ToArray());
        Assert.Single(sizes.DistinctBy(pages => (pages[0], pages[1])));
    }

    [Fact]
    public void A_quick_tap_plays_the_piece_that_is_seen_there_while_it_still_falls()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        var (places, falling) = (new Dictionary<BoardPiece, BlockManager>(), default(BlockManager));

        // not every fall brings a piece into a group
        while (falling is null)
        {
            host.Run(1);
            places = level.Grid.UsableCells.ToDictionary(cell => cell.Piece!);
            Tap(host, level, cell => cell.Row > 3 && level.Groups.GroupOf(cell).Count is > 1 and < 5);
            Assert.True(host.RunUntil(() => level.Input.IsOpen, 2));
            falling = level.Grid.UsableCells.FirstOrDefault(cell =>
                places.GetValueOrDefault(cell.Piece!, cell) != cell && level.Groups.GroupOf(cell).Count > 1);
        }

        Tap(host, level, cell => cell == places[falling.Piece!]);
        Assert.Equal(falling, level.Move.Tapped);
    }

    [Fact]
    public void What_an_order_asked_for_is_counted_when_it_lands()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        OrderManager? order = null;
        Tap(host, level, cell => cell.IsOpen && level.Groups.GroupOf(cell).Count is > 1 and < 5
            && (order = level.Goals.OrderOf(cell.Piece!.Colour)) is not null);
        Assert.True(host.RunUntil(() => order!.TotalCompletedCount > 0, 2));
        Assert.Equal(0, order!.CompletedCount);
        host.Run(3);
        Assert.Equal(order.TotalCompletedCount, order.CompletedCount);
    }

    [Fact]
    public void Praise_stays_for_two_seconds_while_the_player_may_go_on()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        var bomb = level.Grid.UsableCells.First(cell => Targets.IsPlain(cell)
            && cell[Direction.Right] is { } next && Targets.IsPlain(next));
        level.Powers.AddPowerEffectToCandy(bomb, PowerKind.Bomb);
        level.Powers.AddPowerEffectToCandy(bomb[Direction.Right]!, PowerKind.Bomb);
        Tap(host, level, cell => cell == bomb);
        Assert.True(host.RunUntil(() => IsPraised() && level.Input.IsOpen, 10));

        host.Input.Press(5, 5);
        host.Run(1.9);
        Assert.True(IsPraised());
        host.Run(0.2);
        Assert.False(IsPraised());

        bool IsPraised() => screen.Object.All<UiText>().Exists(
            text => text.Text is "Energetic!" or "Fruitylicious!" or "Refreshing!");
    }

    [Fact]
    public void A_locked_tool_shakes_its_head()
    {
        var (host, screen) = Open(14);
        ProfilePreferences.PowerStatus((int)PanelPower.Shuffle).Value = false;
        screen.ShowPowerPanel();
        host.Run(1);
        host.TapPicture("icons/tool-shuffle");
        host.Run(0.03);
        var tool = screen.Object.All<SlotButton>().Single(slot => slot.Picture.Sprite!.Name == "icons/tool-shuffle");
        Assert.True(tool.IsLocked);
        Assert.NotEqual(Vector2.Zero, tool.ShakeOffset);
        Assert.Null(screen.Level!.PanelPowers.Armed);
    }

    [Fact]
    public void An_armed_tool_goes_back_with_a_second_press_and_strikes_the_cell_that_is_tapped()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        ProfilePreferences.PowerStatus((int)PanelPower.Hammer).Value = true;
        UserProfile.SetPowerCount((int)PanelPower.Hammer, 3, isPowerUsed: false);
        screen.ShowPowerPanel();
        host.Run(1);
        Press();
        Assert.Equal((PanelPower.Hammer, 3), (level.PanelPowers.Armed, UserProfile.GetPowerCount(1)));
        Press();
        Assert.Equal((null, 3), (level.PanelPowers.Armed, UserProfile.GetPowerCount(1)));

        Press();
        var score = level.Score.LevelScore;
        Tap(host, level, cell => cell is { IsOpen: true, Piece.IsPlain: true });
        Assert.True(host.RunUntil(() => level.Input.IsOpen && level.Score.LevelScore == score + 15, 10));
        Assert.Equal((0, new PowerUse(Held: 2, Uses: 1)), (level.MovesMade, PowerUse.Total(1)));

        void Press()
        {
            host.TapPicture("icons/tool-hammer");
            host.Run(1);
        }
    }

    [Fact]
    public void Levels_reach_their_end_whatever_is_tapped_used_or_laid_over_them()
    {
        var faults = new List<string>();
        for (var number = 12; number <= 30; number++)
        {
            var (host, screen) = Open(number, faults.Add);
            var level = screen.Level!;
            for (var power = PanelPower.Hammer; power <= PanelPower.Swap; power++)
                UserProfile.SetPowerCount((int)power, 9, isPowerUsed: false);
            for (var tap = 1; tap < 1000 && level.Outcome is null; tap++)
            {
                host.Run(host.Effects.Next(0.05f, 0.45f));
                host.Draw();
                if (tap % 40 == 0)
                    Cover(host, screen);
                if (tap % 14 == 0)
                    level.PanelPowers.TriggerSelectedPower((PanelPower)host.Effects.Next(1, 6));
                var cell = host.Effects.Pick(level.Grid.UsableCells);
                Tap(host, level, other => other == cell);
            }

            Assert.True(level.Outcome is not null, $"level {number} stands still after {level.MovesMade} moves");
            host.Run(3);
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void A_board_at_rest_costs_no_memory_while_hints_come_and_worms_are_heard()
    {
        var host = new GameHost(new HostOptions { IsHeadless = false });
        GameStart.Prepare(host);
        UserProfile.CurrentLevel = 28;
        var trial = LevelSketch.Read("moves 9\ngoals worms\nlegend W worm, G big-worm\n\n11111\nWWWGG\nWWWGG");
        var screen = StackManager.Instance.SpawnUIScreen<GamePlayUI>(ui => ui.Trial = trial)!;
        Assert.True(host.RunUntil(() => screen.Level!.Input.IsOpen, 20));
        var light = Assert.Single(screen.Level!.Object.All<HintLight>());

        Rest(2);
        Assert.Equal((0, true), Rest(40));

        (long Bytes, bool WasHinted) Rest(double seconds)
        {
            var (before, wasHinted) = (GC.GetAllocatedBytesForCurrentThread(), false);
            for (var end = host.Clock.Game + seconds; host.Clock.Game < end; wasHinted |= light.Cells.Count > 0)
            {
                host.Step();
                host.Draw();
            }

            return (GC.GetAllocatedBytesForCurrentThread() - before, wasHinted);
        }
    }

    [Fact]
    public void Turning_the_screen_begins_the_hint_anew()
    {
        var (host, screen) = Open(14);
        Assert.True(host.RunUntil(() => IsHinted(screen), 4));
        host.Resize(1920, 1080);
        host.Step();
        Assert.False(host.RunUntil(() => IsHinted(screen), 2.5));
        Assert.True(host.RunUntil(() => IsHinted(screen), 1));
    }

    private static void Cover(GameHost host, GamePlayUI screen)
    {
        screen.Object.IsOn = false;
        host.Run(0.3);
        screen.Object.IsOn = true;
    }

    private static (GameHost Host, GamePlayUI Screen) Open(int level, Action<string>? log = null)
    {
        var host = log is null ? new GameHost() : new GameHost(new HostOptions { Log = log });
        GameStart.Prepare(host);
        UserProfile.CurrentLevel = level;
        var screen = (GamePlayUI)StackManager.Instance.SpawnUIScreen("GamePlay")!;
        Assert.True(host.RunUntil(() => screen.Level!.Input.IsOpen, 20));
        return (host, screen);
    }

    private static void Tap(GameHost host, GamePlay level, Predicate<BlockManager> isMeant)
    {
        var place = PixelOf(host, level, isMeant);
        host.Tap(place.X, place.Y);
    }

    private static Vector2 PixelOf(GameHost host, GamePlay level, Predicate<BlockManager> isMeant) =>
        host.View.ToPixels(
            level.Object.ToWorld(level.Grid.PlaceOf(level.Grid.UsableCells.First(cell => isMeant(cell)))));

    private static bool IsHinted(GamePlayUI screen) =>
        screen.Level!.Object.All<HintLight>().Any(light => light.Cells.Count > 0);
}
