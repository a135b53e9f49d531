using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Dispensers;
using Marrowbloom.Board.Elements.FrozenFruits;
using Marrowbloom.Board.Elements.HoneyJars;
using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Elements.Juicers;
using Marrowbloom.Board.Elements.TinMachines;
using Marrowbloom.Board.Elements.Tins;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class MachineTests
{
    [Fact]
    public void A_tin_machine_shoots_two_tins_at_every_second_hit_until_the_level_is_won()
    {
        var level = TestLevel.Draw("goals 9 tins, 6 blue\nlegend T tin-machine\n\nooo11\noooTo\nooooo");

        Assert.Equal(0, level.Clear((0, 3), (0, 4)));
        Assert.True(level.Level.Elements.Of<TinMachine>()[0].IsAngry);
        Assert.Equal(200, level.Clear((0, 3), (0, 4)));
        Assert.Equal(2, level.Level.Elements.Of<Tin>().Count);

        var won = TestLevel.Draw("goals 4 blue\nlegend T tin-machine\n\nooo11\noooTo\nooooo");
        won.Clear((0, 3), (0, 4));
        won.Clear((0, 3), (0, 4));
        Assert.Empty(won.Level.Elements.Of<Tin>());
    }

    [Fact]
    public void Bubble_machines_bring_what_the_goal_lacks_and_then_ignore_hits()
    {
        // the group's own cells have jelly, so that no bubble lands there
        var level = TestLevel.Draw("goals 7 jelly\nlegend M bubble-machine, A blue + double-jelly\n\nMAAM\noooo\noooo");

        Assert.Equal(200 + 500, level.Clear((0, 1), (0, 2)));
        Assert.Equal(4, Jelly(level));
        Assert.Equal(200 + 500, level.Clear((0, 1), (0, 2)));
        Assert.Equal((3, 3), (Jelly(level), level.Left("jelly")));
        Assert.True(level.Level.Crew<BubbleMachineCrew>().IsEmpty);
        Assert.False(level.Cell(0, 0).Element!.Takes(Board.Elements.Hit.Area));
    }

    [Fact]
    public void No_fruit_freezes_where_it_would_keep_all_groups_from_itself()
    {
        for (var seed = 1UL; seed <= 20; seed++)
        {
            var level = TestLevel.Draw(
                "goals 9 frozen-fruit\nlegend M frozen-machine\n\n.o.o.oo\nooooooo\nooooooo\nooooooo\nMoooooo", seed);
            for (var hit = 0; hit < 4; hit++)
                level.Strike(PanelPower.Hammer, 4, 0);
            Assert.Equal(5, level.Left("frozen-fruit") - level.Level.Elements.Of<FrozenFruit>().Count);
            Assert.True(level.Cell(0, 1).IsOpen && level.Cell(0, 3).IsOpen);
        }
    }

    [Theory]
    [InlineData("slicer")]
    [InlineData("empty-pane")]
    [InlineData("wall")]
    public void No_bubble_lands_where_no_new_piece_can_come(string word)
    {
        var level = TestLevel.Draw($"goals 9 jelly\nlegend M bubble-machine, S {word}, e empty\n\nMSS11\n.oe..\n.oo..");

        for (var hit = 0; hit < 4; hit++)
            level.Strike(PanelPower.Hammer, 0, 0);

        Assert.Equal([(0, 3), (0, 4)], level.Level.Grid.UsableCells.Where(cell => cell.Jelly > 0)
            .Select(cell => (cell.Row, cell.Column)));
    }

    [Fact]
    public void No_bubble_lands_on_an_empty_cell_that_may_stay_so()
    {
        var level = TestLevel.Draw("goals 9 jelly\nlegend M bubble-machine, S cage, e empty\n\nMS11\n.e..");
        for (var hit = 0; hit < 4; hit++)
            level.Strike(PanelPower.Hammer, 0, 0);
        Assert.Equal((2, 0), (Jelly(level), level.Cell(1, 1).Jelly));
    }

    [Fact]
    public void The_check_names_jelly_that_a_slicer_keeps_the_pieces_from() => Assert.Contains(
        "the level brings 1",
        Assert.Single(LevelCheck.OutOfReach(LevelSketch.Read("goals jelly\nlegend S slicer\n\nSoo\nJoo"))));

    [Fact]
    public void Frozen_machines_throw_what_the_placed_fruit_lacks_and_leave_jelly_as_it_is()
    {
        var level = TestLevel.Draw(
            "goals 5 frozen-fruit, jelly\nlegend M frozen-machine, F frozen-fruit\n\nMMMMoF\noooooo\noooooo\njjjjjF");

        for (var hit = 0; hit < 3; hit++)
            Assert.Equal(400, level.Strike(PanelPower.Hammer, 0, hit));

        Assert.Equal(5, level.Level.Elements.Count(FrozenFruitKind.Ice.Kind));
        Assert.False(level.Cell(0, 3).Element!.Takes(Board.Elements.Hit.Area));
        Assert.Equal((5, 5), (Jelly(level), level.Left("jelly")));
    }

    [Fact]
    public void A_bee_leaves_its_own_jars_in_its_own_columns()
    {
        var level = TestLevel.Draw("""
            legend A bee green, D bee red 2 3 7/0 2

            A..oo11D
            oooooooo
            oooooooo
            """);

        Assert.Equal(300, level.Clear((0, 5), (0, 6)));
        Assert.Equal(300, level.Clear((0, 5), (0, 6)));

        var jars = level.Level.Elements.Of<HoneyJar>();
        Assert.Equal([7, 5, 5], jars.Select(jar => jar.Left));
        Assert.All(jars, jar => Assert.Equal(PieceColour.Red, jar.Colour));
        Assert.Equal(2, jars[0].Cell.Column);
    }

    [Fact]
    public void Juicers_fill_glasses_row_by_row_also_in_a_cage_and_one_without_a_glass_waits()
    {
        var level = TestLevel.Draw("""
            goals 3 ingredients
            legend U juicer, G glass, g glass + cage
            drops 1 glass every 3

            UUU.ooG
            111.ogo
            ....ooo
            ....ooo
            """);

        Assert.Equal(450, level.Clear((1, 0), (1, 1), (1, 2)));
        var glass = (EmptyGlass)level.Cell(0, 6).Element!;
        Assert.Equal(450, level.Clear((1, 0), (1, 1), (1, 2)));
        Assert.Equal(glass.Look.Pictures[0].Replace("empty", "full"), level.Cell(0, 6).Element!.Look.Pictures[0]);
        Assert.Equal(2, level.Level.Elements.Of<Ingredient>().Count);

        // a hit on the one that waits would do nothing
        Assert.Single(level.Level.Elements.Of<Juicer>(), juicer => !juicer.Takes(Board.Elements.Hit.Area));

        level.Clear((3, 4), (2, 4));
        Assert.Equal(3, level.Level.Elements.Of<Ingredient>().Count);
    }

    [Fact]
    public void An_empty_glass_rests_on_its_exit()
    {
        var level = TestLevel.Draw("goals ingredients\nlegend U juicer, G glass\n\nU11o\nooGo");

        level.Clear((0, 1), (0, 2));
        Assert.IsType<EmptyGlass>(level.Cell(1, 2).Element);
        level.Clear((0, 1), (0, 2));
        Assert.Equal(LevelOutcome.Won, level.Level.Outcome);
    }

    [Fact]
    public void A_pineapple_outlasts_a_blast_and_counts_on_a_slicer()
    {
        var level = TestLevel.Draw("goals 2 pineapples\nlegend P pineapple, S slicer\n\noPo11\nBoo11\n.Sooo");

        level.Tap(1, 0);

        Assert.Equal((1, 1000 + 1500), (level.Left("pineapples"), level.Score - 15 * 3));
        Assert.False(level.Cell(2, 1).Element!.IsGone);
    }

    [Fact]
    public void A_machine_that_a_mine_loads_while_its_bubble_flies_throws_again_in_the_next_pass()
    {
        var level = TestLevel.Draw("goals 9 jelly\nlegend M mine, U bubble-machine\n\nMUoooo\n11oooo\noooooo");
        for (var hit = 0; hit < 4; hit++)
            level.Strike(PanelPower.Hammer, 0, 0);

        level.Clear((1, 0), (1, 1));

        Assert.Equal(2, Jelly(level) + 9 - level.Left("jelly"));
    }

    [Theory]
    [InlineData("tin-machine", 2, 1.8, 1.85)]
    [InlineData("bee red 1", 1, 1.5, 1.5 + 0.25)]
    [InlineData("bubble-machine", 1, 0.7, 0.8)]
    [InlineData("frozen-machine", 1, 0.7, 0.8)]
    [InlineData("generator pink 3", 1, 0.7, 1.2)]
    [InlineData("rocket-box", 3, 1, 1.2 + 0.25)]
    public void A_throw_lands_in_its_time_and_the_move_waits_for_it(string word, int hits, double lands, double ends)
    {
        var level = Throwing(word, hits);

        var flown = level.SecondsUntil(() => level.Level.Throws.InAir == 0);

        Assert.Equal(lands, flown, 0.04);
        Assert.InRange(flown + level.SecondsUntil(() => level.Level.Input.IsOpen), ends - 0.04, ends + 0.15);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_throw_whose_cell_suits_no_more_takes_another_or_is_not_counted(int free)
    {
        var level = Throwing("frozen-machine", hits: 1);
        var (aimed, others) = (level.Level.Cycle.Claimed, level.Level.Grid.PlainCells.ToList());
        var spare = others.Where(cell => !aimed.Contains(cell)).Take(free).ToList();
        foreach (var cell in others.Except(spare))
            cell.Piece!.Power = PowerKind.Bomb;

        level.Rest();

        Assert.Equal(spare, level.Level.Elements.Of<FrozenFruit>().Select(fruit => fruit.Cell));
        Assert.Equal(free == 1, level.Level.Crew<FrozenMachineCrew>().IsDone);
    }

    [Fact]
    public void Skipping_the_bonus_in_mid_throw_leaves_nothing_in_the_air()
    {
        var level = TestLevel.Draw("moves 2\ngoals 2 blue\nlegend A bee red 1\n\n11.BA\n22.oo");
        level.Level.Input.Tap(new CellPlace(0, 0));
        Assert.True(level.Host.RunUntil(() => level.Level.Throws.InAir > 0));

        level.Level.Bonus.Skip();
        level.Host.Run(3);

        Assert.Equal((LevelOutcome.Won, 0), (level.Level.Outcome, level.Level.Throws.InAir));
        Assert.Empty(level.Level.Elements.Of<HoneyJar>());
    }

    [Theory]
    [InlineData("legend A bee red\nset HoneyBee/BeeCount 2_3", "BeeCount")]
    [InlineData("legend A colour-rocket red 2 sideways", "rocketDirection")]
    public void Badly_written_settings_are_refused(string lines, string setting) => Assert.Contains(
        setting, Assert.Throws<LevelRefusedException>(() => LevelSketch.Read($"goals 9 red\n{lines}\n\nAoo")).Message);

    [Theory]
    [InlineData("30 jelly", "bubble-machine", null)]
    [InlineData("30 tins", "tin-machine", null)]
    [InlineData("30 frozen-fruit", "frozen-machine", null)]
    [InlineData("3 honey-jars", "bee red", null)]
    [InlineData("4 honey-jars", "bee red", "the level brings 3")]
    [InlineData("9 red", "bubble-machine", "without the goal")]
    [InlineData("9 red", "juicer", "without the goal")]
    [InlineData("ingredients", "glass", "the level brings 0")]
    [InlineData("pineapples", "pineapple", "none can get to a slicer")]
    [InlineData("9 red", "colour-rocket orange", "not in play")]
    public void The_check_counts_machines_as_sources(string goals, string word, string? fault)
    {
        var faults = LevelCheck.Faults(LevelSketch.Read(
            $"moves 9\ncolours red blue\ngoals {goals}\nlegend A {word}\n\nAoooo\nooooo\nooooo"));

        if (fault is null)
            Assert.Empty(faults);
        else
            Assert.Contains(faults, found => found.Contains(fault));
    }

    // at the moment when the last of so many hits has made it throw
    private static TestLevel Throwing(string word, int hits)
    {
        var level = TestLevel.Draw($"goals 1 frozen-fruit, 1 jelly\nlegend M {word}\n\n11ooo\nMoooo\nooooo\nooooo");
        for (var hit = 1; hit < hits; hit++)
            level.Strike(PanelPower.Hammer, 1, 0);
        foreach (var cell in level.Level.Grid.PlainCells)
            cell.Piece!.Colour = cell is { Row: 0, Column: < 2 } ? PieceColour.Blue : PieceColour.Red;
        level.Level.Input.Tap(new CellPlace(0, 0));
        Assert.True(level.Host.RunUntil(() => level.Level.Throws.InAir > 0));
        return level;
    }

    private static int Jelly(TestLevel level) => level.Level.Grid.UsableCells.Sum(cell => cell.Jelly);
}
