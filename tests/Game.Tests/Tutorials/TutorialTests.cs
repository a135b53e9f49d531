using Marrowbloom.Board;
using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tutorials;

namespace Marrowbloom.Game.Tests.Tutorials;

/// <summary>Every tutorial on its own level, upright and wide, as a player meets it.</summary>
public sealed class TutorialTests
{
    private static readonly (int Width, int Height)[] Shapes =
        [(540, 960), (1080, 2340), (1536, 2048), (1280, 720), (2048, 1536)];

    public static TheoryData<int, int, int> Levels => [.. HelpLevelManager.Rows.SelectMany(row =>
        Shapes.Select(shape => (row.HelpLevel, shape.Width, shape.Height)))];

    [Theory]
    [InlineData(3)]
    [InlineData(189)]
    [InlineData(1034)]
    public void A_lesson_that_waits_for_its_tap_turns_with_the_screen(int number)
    {
        var lesson = Lesson.Open(number);
        lesson.Rest();
        foreach (var (width, height) in new[] { (1280, 720), (540, 960), (1280, 720) })
        {
            lesson.Host.Resize(width, height);
            lesson.Host.Run(1);
            Assert.False(lesson.Host.View.HasMargins);
            Assert.Empty(Hidden(lesson));
        }

        if (!lesson.CloseWindow())
            lesson.Follow();
        Assert.True(lesson.Host.RunUntil(() => lesson.Tutorial?.Step != 1, 5));
    }

    [Fact]
    public void A_power_in_the_free_move_does_not_strand_the_lesson()
    {
        var lesson = Lesson.Open(764);
        UserProfile.SetPowerCount((int)PanelPower.Hammer, 1, false);
        lesson.Rest();
        lesson.Host.Run(0.5);
        lesson.Follow();
        lesson.Host.Run(0.2);
        lesson.Rest();
        lesson.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        lesson.Host.Run(1);
        lesson.Tap(lesson.Level.Grid.PlainCells.Last());
        lesson.Host.Run(0.2);
        Assert.Equal(0, UserProfile.GetPowerCount((int)PanelPower.Hammer));
        lesson.PlayUnled(step: 2);
        Assert.True(lesson.Host.RunUntil(() => lesson.Tutorial?.Step != 1, 10));
        lesson.Rest();
    }

    [Fact]
    public void Who_hesitates_in_the_free_move_gets_a_hint()
    {
        var lesson = Lesson.Open(764);
        lesson.Rest();
        lesson.Host.Run(0.5);
        lesson.Follow();
        lesson.Host.Run(0.2);
        lesson.Rest();
        Assert.True(lesson.Host.RunUntil(() => IsHinted(lesson), 4));
        lesson.Follow();
        Assert.True(lesson.Host.RunUntil(() => lesson.Tutorial!.Step == 2, 5));
    }

    [Theory]
    [InlineData(3, 4.5)]
    [InlineData(4, 10.5)]
    public void The_first_hint_after_a_tutorial_lets_the_player_look_first(int number, double seconds)
    {
        var lesson = Lesson.Open(number);
        for (var step = 0; step < 2; step++)
        {
            lesson.Rest();
            lesson.Host.Run(0.5);
            lesson.Follow();
            lesson.Host.Run(0.2);
        }

        Assert.True(lesson.Host.RunUntil(() => lesson.Tutorial is null, 2));
        lesson.Host.Run(0.3);
        Assert.False(lesson.Host.RunUntil(() => IsHinted(lesson), seconds - 1));
        Assert.True(lesson.Host.RunUntil(() => IsHinted(lesson), 4));
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void Following_the_hand_ends_the_tutorial_and_gives_everything_back(int number, int width, int height)
    {
        // each shape deals other pieces
        var lesson = Lesson.Open(number, width, height, seed: (ulong)width);
        var level = lesson.Level;
        var tutorial = lesson.Begun();
        for (var step = 1; step <= tutorial.Steps.Count; step++)
        {
            if (tutorial.Steps[step - 1].AfterFreeMove)
            {
                lesson.Rest();
                lesson.Host.Run(1);
                Assert.Null(level.Input.Allowed);
                lesson.Follow();
                lesson.Host.Run(0.2);
            }

            while (tutorial.Steps[step - 1].Awaits.Length > 0 && lesson.PlayUnled(step))
                Assert.Null(level.Outcome);

            lesson.Rest();
            lesson.Host.Run(0.5);
            Assert.Equal(step, tutorial.Step);
            Assert.Empty(Hidden(lesson));
            if (lesson.CloseWindow())
                continue;
            if (lesson.IsRevealing)
            {
                lesson.Follow();
                continue;
            }

            if (tutorial.Pointed is { } pointed && level.PanelPowers.Armed is null)
                Assert.Empty(level.Groups.GroupOf(pointed).Except(lesson.Mask!.Lit));
            var before = level.StateHash;
            lesson.Tap(level.Grid.UsableCells.First(cell => !level.Input.Allowed!.Contains(cell)));
            Assert.Equal(before, level.StateHash);
            Assert.Same(tutorial, lesson.Tutorial);
            lesson.Follow();
            lesson.Host.Run(0.2);
        }

        lesson.Rest();
        lesson.Host.Run(1);
        Assert.Same(lesson.Screen, StackManager.Instance.PeekScreen());
        Assert.True(level.Input.IsOpen);
        Assert.Null(level.Input.Allowed);
        Assert.False(level.IsTaught || lesson.Host.View.IsLocked);
        Assert.Equal((null, null), (lesson.Box, lesson.Hand));
        Assert.Empty(Lesson.All<BlackBgHelp>(lesson.Screen.Object));
    }

    public static TheoryData<int> Numbers => [.. HelpLevelManager.Rows.Select(row => row.HelpLevel)];

    [Theory]
    [MemberData(nameof(Numbers))]
    public void Hasty_taps_and_a_changing_window_never_leave_the_player_before_a_dark_board(int number)
    {
        var lesson = Lesson.Open(number);
        var (level, dice) = (lesson.Level, new RandomStream((ulong)number));
        var finger = lesson.Board.Object.WorldPosition;
        for (var tap = 0; tap < 40 && lesson.Tutorial is not null; tap++)
        {
            var cells = level.Input.Allowed is { Count: > 0 } lit ? lit : level.Grid.UsableCells;
            if (lesson.Hand is { } hand && dice.Next(3) == 0)
                finger = hand.WorldPosition;
            else if (dice.Next(2) == 0)
                finger = lesson.PlaceOf(dice.Pick([.. cells])).Middle;
            lesson.Tap(finger);
            if (dice.Next(12) == 0)
                lesson.PressBackAndReturn();
            if (dice.Next(8) == 0)
                lesson.Host.Resize(500 + dice.Next(900), 960);
            lesson.Host.Run(dice.Next(20) / 100.0);
        }

        for (var step = 0; step < 4 && level.IsTaught; step++)
        {
            lesson.Rest();
            lesson.Host.Run(1);
            if (level.IsTaught && !lesson.CloseWindow())
                lesson.Follow();
            lesson.Host.Run(0.2);
        }

        lesson.Rest();
        lesson.Host.Run(0.5);
        Assert.Equal((false, null, null), (level.IsTaught, level.Input.Allowed, lesson.Mask));
    }

    [Fact]
    public void The_first_tap_of_the_game_closes_the_flower_and_the_second_leaves_a_rocket()
    {
        var lesson = Lesson.Open(1);
        var (level, host) = (lesson.Level, lesson.Host);
        host.Run(0.43);
        Assert.Null(lesson.Hand);
        host.Run(0.04);
        Assert.True(lesson.PlaceOf(level.Grid[3, 2]).Contains(lesson.Hand!.WorldPosition));
        Assert.False(level.Input.IsOpen);
        host.Run(0.06);
        Assert.True(level.Input.IsOpen);

        lesson.Follow();
        lesson.Rest();
        var heart = level.Groups.GroupOf(level.Grid[2, 2]);
        Assert.Equal((6, PieceColour.Red), (heart.Count, heart[0].Piece!.Colour));
        host.Run(0.4); // a finger taps what it sees, and that has still to fall
        lesson.Tap(heart[0]);
        lesson.Rest();
        Assert.Single(
            level.Grid.UsableCells,
            cell => cell.Piece?.Power is PowerKind.VerticalRocket or PowerKind.HorizontalRocket);
    }

    [Fact]
    public void A_window_over_lit_cells_follows_the_screen_and_ends_the_lesson_with_its_button()
    {
        var lesson = Lesson.Open(1034);
        lesson.Host.Run(1);
        lesson.Host.Resize(800, 960);
        lesson.Host.Run(1);
        var dialog = StackManager.Instance.Find<HelpDiloguePopup>()!;
        Assert.Equal(("txt_lesson_big_jawbreaker", 12), (dialog.TextId, lesson.Mask!.Lit.Count));
        var (screen, garden) =
            (new DrawKey(default, 0, 0), Lesson.All<LevelScenery>(lesson.Screen.Object).Single());
        Assert.True(
            garden.KeyBelow(garden.Parent!.KeyBelow(screen, 0), 0).Bits < lesson.Mask.KeyBelow(screen, 0).Bits,
            "the garden hides the board");
        Assert.Empty(Hidden(lesson));

        lesson.Tap(Lesson.All<TextButton>(dialog.Object).Single().WorldPosition);
        lesson.Host.Run(1);
        Assert.Equal((null, null), (lesson.Tutorial, lesson.Mask));
    }

    [Theory]
    [InlineData(13, 2, 4)]
    [InlineData(374, 4, 4)]
    [InlineData(394, 3, 4)]
    public void The_hand_leaves_in_sight_what_stands_right_below_its_piece(int number, int row, int column)
    {
        var lesson = Lesson.Open(number);
        lesson.Rest();
        var palm = lesson.Hand!.Box.Under(lesson.Hand.WorldMatrix).Middle;
        var below = lesson.PlaceOf(lesson.Level.Grid[row, column]);
        Assert.True((palm - below.Middle).Length() > 0.85f * below.Size.X);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_lesson_of_the_licorice_machine_waits_for_the_first_jam_or_ends_with_the_level(bool spreads)
    {
        var lesson = Lesson.Open(334);
        var level = lesson.Level;
        level.MoveCount = spreads ? 9 : 3;
        for (var move = 1; move <= 3; move++)
        {
            lesson.Rest();
            lesson.Host.Run(0.5);
            level.Changes.PutPiece(level.Grid[4, 2], colour: PieceColour.Pink);
            level.Changes.PutPiece(level.Grid[4, 3], colour: PieceColour.Pink);
            level.Cycle = new();
            lesson.Tap(level.Grid[4, 2]);
            Assert.True(lesson.Host.RunUntil(() => level.MovesMade == move, 10));
        }

        lesson.Host.Run(1);
        Assert.False(LicorizeMachineHelp.HelpDone.Value);
        Assert.Equal(spreads, lesson.Tutorial is not null);
        while (spreads && lesson.PlayUnled(2))
            Assert.Null(level.Outcome);
        Assert.Equal(spreads, LicorizeMachineHelp.HelpDone.Value);
        Assert.Equal(spreads, StackManager.Instance.Find<HelpDiloguePopup>() is not null);
    }

    [Fact]
    public void The_jars_of_the_bee_stay_lit_until_a_touch_that_is_late_enough_and_makes_no_move()
    {
        var lesson = Lesson.Open(584);
        lesson.Rest();
        lesson.Follow();
        lesson.Host.Run(4);
        Assert.Single(Lesson.All<BlackBgHelp>(lesson.Screen.Object));
        lesson.Follow();
        lesson.Host.Run(2);
        Assert.Equal((2, null), (lesson.Tutorial!.Step, lesson.Hand));
        Assert.NotNull(lesson.Box);

        lesson.Tap(lesson.Level.Grid.UsableCells.First(Board.Model.MatchIndicator.IsMove));
        lesson.Host.Run(2);
        Assert.Equal((null, 1), (lesson.Tutorial, lesson.Level.MovesMade));
    }

    [Fact]
    public void The_hammer_of_its_lesson_is_lent_and_costs_no_move()
    {
        var lesson = Lesson.Open(11);
        ProfilePreferences.PowerStatus((int)PanelPower.Hammer).Value = true;
        var before = (UserProfile.GetPowerCount((int)PanelPower.Hammer), lesson.Level.MoveCount);
        for (var step = 1; step <= 2; step++)
        {
            lesson.Rest();
            lesson.Host.Run(0.5);
            Assert.False(lesson.Level.Grid[0, 4].IsOpen);
            lesson.Follow();
            lesson.Host.Run(0.2);
        }

        lesson.Rest();
        Assert.True(lesson.Level.Grid[0, 4].IsOpen);
        Assert.NotNull(Lesson.All<PowerPanel>(lesson.Screen.Object).Single().ButtonOf(PanelPower.Hammer).Amount);
        Assert.Equal(before, (UserProfile.GetPowerCount((int)PanelPower.Hammer), lesson.Level.MoveCount));
    }

    [Fact]
    public void Boosters_come_as_soon_as_the_last_window_of_a_lesson_is_closed()
    {
        var lesson = Lesson.Open(1);
        lesson.Leave();
        lesson.Start(2, new PowerDetails(BoostPower.Bomb, IsUsed: true));
        while (!lesson.CloseWindow())
        {
            lesson.Rest();
            Assert.DoesNotContain(lesson.Level.Grid.UsableCells, cell => cell.Piece?.Power == PowerKind.Bomb);
            if (lesson.Hand is not null)
                lesson.Follow();
            lesson.Host.Run(0.5);
        }

        lesson.Rest();
        Assert.Contains(lesson.Level.Grid.UsableCells, cell => cell.Piece?.Power == PowerKind.Bomb);
    }

    [Fact]
    public void A_booster_waits_for_the_end_of_a_lesson_with_a_free_move_and_is_charged_once()
    {
        var lesson = Lesson.Open(1);
        lesson.Leave();
        UserProfile.SetPowerCount((int)BoostPower.Bomb, 3, isPowerUsed: false);
        lesson.Start(764, new PowerDetails(BoostPower.Bomb, IsUsed: true));
        for (var tap = 0; tap < 3; tap++)
        {
            lesson.Rest();
            lesson.Host.Run(1);
            Assert.DoesNotContain(lesson.Level.Grid.UsableCells, cell => cell.Piece?.Power == PowerKind.Bomb);
            lesson.Follow();
            lesson.Host.Run(0.2);
        }

        lesson.Rest();
        Assert.Null(lesson.Tutorial);
        Assert.Equal(2, UserProfile.GetPowerCount((int)BoostPower.Bomb));
        Assert.Equal(1, UserProfile.GetLevelData(764, "")!.BoostPowerUsed);
    }

    [Fact]
    public void The_back_key_leaves_a_lent_power_armed()
    {
        var lesson = Lesson.Open(11);
        lesson.Rest();
        lesson.Follow();
        lesson.Host.Run(2);
        lesson.PressBackAndReturn();
        lesson.Rest();
        lesson.Follow();
        Assert.True(lesson.Host.RunUntil(() => lesson.Level.Grid[0, 4].IsOpen && lesson.Tutorial is null, 5));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(11)]
    public void A_pause_leaves_the_lesson_as_it_was(int number)
    {
        var lesson = Lesson.Open(number);
        lesson.Rest();
        lesson.Host.Run(1);
        var (step, panel) = (lesson.Tutorial!.Step, Lesson.All<PowerPanel>(lesson.Screen.Object).Single());
        var place = panel.Position;
        lesson.Host.Back();
        lesson.Host.Run(1.5);
        Assert.True(lesson.CloseWindow());
        lesson.Host.Run(1);
        Assert.Equal((step, place), (lesson.Tutorial!.Step, panel.Position));
        lesson.Follow();
        lesson.Host.Run(0.2);
        Assert.NotEqual(step, lesson.Tutorial?.Step);
    }

    [Fact]
    public void A_tutorial_ends_when_its_next_step_has_nothing_left_to_show()
    {
        var lesson = Lesson.Open(3);
        lesson.Rest();
        lesson.Follow();
        var cells = lesson.Level.Grid.UsableCells;
        Assert.True(lesson.Host.RunUntil(() => cells.Any(cell => cell.HasPower), 5));
        cells.Single(cell => cell.HasPower).Piece!.Power = PowerKind.None;
        lesson.Rest();
        Assert.Equal((null, null), (lesson.Tutorial, lesson.Box));
    }

    // downloaded levels may change a board that a lesson was written for
    [Theory]
    [InlineData(1, "stripehelp bombhelp rainbowhelp bubblejellyhelp rainbow_bombhelp coconuthelp")]
    [InlineData(1, "hammer_powerhelp wirecandyhelp ingredienthelp sixlayerhelp")]
    [InlineData(2, "simplematchhelp bombhelp rainbowhelp bubblejellyhelp coconuthelp")]
    public void A_tutorial_refuses_a_board_that_it_was_not_written_for(int number, string keys)
    {
        var stage = Lesson.Open(number).Screen;
        Assert.All(keys.Split(' '), key =>
            Assert.False(HelpLevelManager.Rows.Single(row => row.HelpDesc == key).Make(stage).Fits(), key));
    }

    [Theory]
    [InlineData("1.231 21232", "lights (2, 1), where the board has no cell")]
    [InlineData(
        "12131 21232",
        "wants \"pizza\" on one of its cells, but there is purple on (2, 3), purple on (3, 3), orange on (2, 1)")]
    [InlineData("1PP31 2PP42", "wants a move, but there is yellow on (3, 3) and nothing like it beside")]
    [InlineData("1PP31 2PP33", "lights all of its group but purple on (3, 4)")]
    [InlineData("1PP31 2PP32", null)]
    public void The_log_says_what_a_changed_board_lacks_for_its_lesson(string lowerRows, string? misfit)
    {
        var lesson = Lesson.Open(1);
        lesson.Leave();
        lesson.Trial = LevelSketch.Read($"""
            goals 9 blue
            legend P pizza

            12121
            21212
            {lowerRows.Replace(' ', '\n')}
            """);
        lesson.Start(64);
        Assert.Equal(
            misfit is null ? [] : [$"Level 64 starts without its lesson pizzahelp: step 1 {misfit}."],
            lesson.Log.Where(line => line.Contains("lesson")));
        Assert.Equal(misfit is null, lesson.Tutorial is not null);
    }

    [Fact]
    public void Lessons_name_what_cells_can_show()
    {
        var words = HelpLevelManager.Rows.SelectMany(row => row.Steps)
            .SelectMany(step => new[] { step.Shows, step.SeenWhere, step.Awaits }).Where(word => word.Length > 0);
        Assert.All(words, word => CellWords.Read(word));
        Assert.Contains("\"piza\"", Assert.Throws<LevelRefusedException>(() => CellWords.Read("jam/piza")).Message);
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_level_can_be_left_at_every_step_and_begins_anew(int number, int width, int height)
    {
        var lesson = Lesson.Open(number, width, height);
        for (var step = 1; step <= 3; step++)
        {
            for (var i = 1; i < step && lesson.Tutorial is not null; i++)
            {
                lesson.Rest();
                lesson.Host.Run(0.5);
                if (lesson.Tutorial is not null && !lesson.CloseWindow())
                    lesson.Follow();
                lesson.Host.Run(0.2);
            }

            lesson.Leave();
            Assert.True(lesson.Host.Gate.IsOpen);
            Assert.False(lesson.Host.View.IsLocked);
            lesson.Start(number);
            lesson.Begun();
        }
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1280, 720)]
    public void Marlo_speaks_every_language_within_his_bubble(int width, int height)
    {
        ITutorialStage stage = Lesson.Open(5, width, height).Screen;
        var steps = HelpLevelManager.Rows.SelectMany(row => row.Make(stage).Steps).ToList();
        var faults = new List<string>();
        foreach (var locale in Locale.All)
        {
            LocaleManager.Instance.ChangeLocale(locale);
            foreach (var step in steps.Where(step => step.Text.Length > 0))
            {
                var box = new HelpBox(stage.Screen, stage.Shape, step);
                if (!Lesson.All<Label>(box).Single().Fits)
                    faults.Add($"{locale.LanguageLocale} {step.Text}");
                box.Destroy();
            }
        }

        Assert.True(faults.Count == 0, string.Join(", ", faults));
    }

    private static bool IsHinted(Lesson lesson) =>
        Lesson.All<HintLight>(lesson.Level.Object).Any(light => light.Cells.Count > 0);

    // Marlo and his words must leave free the pause button and what they are about: of a button below the board, all
    // cells that it may strike
    private static IEnumerable<string> Hidden(Lesson lesson)
    {
        var isAboutButton = lesson.Tutorial is { Step: > 0 } tutorial
            && tutorial.Steps[tutorial.Step - 1].Button is not null && lesson.Host.View.IsPortrait;
        var shown = (isAboutButton ? lesson.Level.Grid.UsableCells : lesson.Mask?.Lit ?? [])
            .Select(cell => (Name: cell.ToString(), Box: lesson.PlaceOf(cell).Grown(new(-0.02f))));
        var pause = Lesson.All<RoundButton>(lesson.Screen.Object)
            .First(button => button.Face.Sprite?.Name == "ui/round-pause");
        shown = shown.Append(("pause", pause.Face.Box.Under(pause.Face.WorldMatrix)));
        if (lesson.Hand is { } hand)
            shown = shown.Append(("hand", hand.Box.Under(hand.WorldMatrix)));
        return shown.Where(thing => lesson.Covered().Any(box => box.Touches(thing.Box))).Select(thing => thing.Name);
    }
}
