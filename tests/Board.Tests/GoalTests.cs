using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Cages;
using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Elements.Nuts;

namespace Marrowbloom.Board.Tests;

/// <summary>What a level asks for, how it is counted, and how the level ends.</summary>
public sealed class GoalTests
{
    [Fact]
    public void An_order_counts_at_once_shows_as_pieces_land_and_wins_the_level()
    {
        var view = new SeenNews { LetsFly = true };
        var level = TestLevel.Open(
            "1112\n3434", goals: new LevelGoals { Orders = [new(0, 3)] }, view: view).Level;
        var order = level.Goals.OrderDetails[0];
        level.Input.Tap(new(0, 0));
        Assert.Equal((3, 3), (order.TotalCompletedCount, order.Left));

        level.Host.Run(1);
        Assert.False(order.IsMet);
        level.Goals.Land(order);
        Assert.Equal(2, order.Left);

        // what does not land within two seconds counts as landed
        level.Host.Run(2);
        Assert.True(order is { IsMet: true, Left: 0 } && level.AskedOnce);
        Assert.True(level.Host.RunUntil(() => level.Outcome == LevelOutcome.Won));
    }

    [Fact]
    public void Two_orders_for_one_kind_are_filled_one_after_the_other()
    {
        var level = TestLevel.Open("1112\n3434", goals: new LevelGoals { Orders = [new(0, 2), new(0, 2)] });
        level.Clear((0, 0), (0, 1), (0, 2));
        Assert.Equal([0, 2], level.Level.Goals.Remaining());

        level.Clear((1, 0), (1, 1));
        Assert.Equal(LevelOutcome.Won, level.Level.Outcome);
    }

    [Fact]
    public void The_last_move_with_a_goal_open_ends_in_the_offer_to_go_on()
    {
        var level = TestLevel.Open("11\n22\n33", moves: 1).Level;
        var offered = 0.0;
        level.Ended.Subscribe(level, outcome =>
        {
            Assert.Equal(LevelOutcome.OutOfMoves, outcome);
            offered = level.Host.Clock.Game;
        });
        level.Input.Tap(new(0, 0));
        Assert.True(level.Host.RunUntil(() => level.Outcome is not null));
        var ended = level.Host.Clock.Game;
        Assert.True(level is { GameOver: true, MoveCount: 0 });
        level.Host.Run(1);
        Assert.Equal(0.5, offered - ended, 0.001);
        Assert.False(level.Input.IsOpen);

        // more moves: the level goes on and can end again
        level.Continue(1);
        Assert.True(level.Host.RunUntil(() => level.Input.IsOpen));
        Assert.True(level is { MoveCount: 1, Outcome: null });
        level.Input.Tap(level.Grid.Cells.First(cell => level.Groups.GroupOf(cell).Count > 1).Place);
        Assert.True(level.Host.RunUntil(() => level.Outcome == LevelOutcome.OutOfMoves));
    }

    // a tap on the top left, then what is left of the goal and the points that its cells gave
    [Theory]
    [InlineData("jjo\no.o", "114\n2.3", true, 0, 500)]
    [InlineData("JJo\no.o", "114\n2.3", true, 0, 500)]
    [InlineData("ooo\ncco", "114\n114", false, 0, 1000)]
    [InlineData("ooo\nCCo", "114\n114", false, 0, 1000)]
    [InlineData("ooo\nWwo", "114\n324", false, 0, 0)]
    [InlineData("jjo\no.o", "H24\n2.3", true, 0, 500 + 15 + 250 + 500)]
    [InlineData("oox\noow", "114\n345", false, 2, 0)]
    public void Covers_and_jelly_wear_off(string cells, string pieces, bool isJelly, int left, int points)
    {
        var goals = isJelly ? new LevelGoals { Jelly = 2 } : new LevelGoals { Counters = [new(CoconutKind.Nuts, 2)] };
        var level = TestLevel.Open(cells, pieces, goals with { Score = 1000000 });
        level.Tap(0, 0);
        Assert.Equal(left, level.Level.Goals.Counters[0].Left);
        Assert.Equal(30 + points, level.Score);
    }

    [Fact]
    public void No_cover_cracks_across_a_wire()
    {
        var level = TestLevel.Draw("wires 3\n\n11|c\n232");
        level.Tap(0, 0);
        Assert.NotNull(level.Cell(0, 2).Cover);
    }

    [Fact]
    public void A_goal_below_zero_counts_as_met()
    {
        var level = TestLevel.Open("11\n23", goals: new LevelGoals { Jelly = -4, Orders = [new(0, 2), new(1, -1)] });
        level.Tap(0, 0);
        Assert.Equal(LevelOutcome.Won, level.Level.Outcome);
    }

    [Fact]
    public void The_bonus_has_no_more_moves_than_there_are_plain_pieces()
    {
        var level = TestLevel.Open("11\n23", goals: new LevelGoals { Score = 30 }, moves: 20);
        level.Tap(0, 0);
        Assert.Equal(4, level.Level.MoveCount);
    }

    [Fact]
    public void A_skip_pays_also_for_the_moves_that_found_no_piece()
    {
        var level = TestLevel.Open("11\n23", goals: new LevelGoals { Score = 30 }, moves: 13);
        level.Level.Input.Tap(new(0, 0));
        Assert.True(level.Host.RunUntil(() => level.Level.MoveCount == 4));
        level.Level.Bonus.Skip();
        Assert.Equal(30 + 12 * (2000 + 1120), level.Score);
    }

    [Fact]
    public void A_skip_pays_for_the_elements_that_still_stand()
    {
        var level = TestLevel.Draw("""
            goals 30 points
            moves 2
            legend T tin, F frozen-fruit, C coconut, D coconut + jelly

            1123
            2341
            TFCD
            """);
        level.Level.Input.Tap(new(0, 0));
        Assert.True(level.Host.RunUntil(() => level.Level.Bonus.CanSkip));
        level.Level.Bonus.Skip();
        Assert.Equal(30 + 2000 + 1120 + 500 + 750 + 500, level.Score);
    }

    [Fact]
    public void A_group_opens_its_cages_and_leaves_their_pieces()
    {
        var level = TestLevel.Open("oxX\nooo", "111\n234");
        var (single, twofold) = (level.Cell(0, 1).Piece, level.Cell(0, 2).Piece);
        level.Tap(0, 0);
        Assert.Equal(15 + 300 + 300, level.Score);
        Assert.True(level.Cell(0, 1).IsOpen && level.Cell(0, 1).Piece == single);
        Assert.True(level.Cell(0, 2) is { Cover: Cage { Layers: 1 } } && level.Cell(0, 2).Piece == twofold);
    }

    [Fact]
    public void An_ingredient_leaves_by_its_exit()
    {
        var level = TestLevel.Draw("goals ingredients, 1000000 points\n\ni4\n15\n16");
        var goal = level.Level.Goals.Counters[0];
        level.Level.Input.Tap(new(1, 0));
        Assert.True(level.Host.RunUntil(() => goal.Left == 0, 5));
        level.Host.Run(1.4);
        Assert.False(goal.IsMet, "it still flies");
        level.Rest();
        Assert.Equal(30 + 2000, level.Score);
        Assert.True(goal.IsMet);
        Assert.DoesNotContain(level.Level.Grid.Cells, cell => cell.Piece is null or { Element: Ingredient });
    }

    [Theory]
    [InlineData(0, 1, 3.7, 0)]
    [InlineData(4, 1, 8.8, 8000)]
    [InlineData(4, 2, 8.8, 8000)]
    public void A_won_level_ends_in_its_bonus(int movesLeft, int number, double seconds, int points)
    {
        var view = new SeenNews();
        var level = TestLevel.Open(
            TestLevel.Plain(9, 9).Remove(0, 2).Insert(0, "11"), goals: new LevelGoals { Score = 30 }, moves: movesLeft + 1,
            view: view, number: number);
        level.Level.Input.Tap(new(0, 0));
        Assert.True(level.Host.RunUntil(() => level.Level.AskedOnce));
        var (begin, score) = (level.Host.Clock.Game, level.Score);
        Assert.True(level.Host.RunUntil(() => view.Fired.Count > 0 || level.Level.Outcome is not null));
        Assert.Equal(points, level.Score - score - view.Fired.Count * (number == 1 ? 1000 : 500));
        Assert.Equal(LevelOutcome.Won, Ended(level));
        Assert.InRange(level.Host.Clock.Game - begin, seconds, seconds + (movesLeft == 0 ? 0.1 : 4));
        Assert.All(view.Fired, power => Assert.Equal(number == 1, power == PowerKind.Bomb));
    }

    [Theory]
    [InlineData(3, 12480)]
    [InlineData(5.4, 12480)]
    [InlineData(8.2, -1)]
    public void A_tap_skips_the_bonus_for_a_fair_estimate(double after, int points)
    {
        var level = TestLevel.Open(
            TestLevel.Plain(9, 9).Remove(0, 2).Insert(0, "11"), goals: new LevelGoals { Score = 30 }, moves: 5);
        level.Level.Input.Tap(new(0, 0));
        Assert.True(level.Host.RunUntil(() => level.Level.AskedOnce));
        var score = level.Score;
        level.Host.Run(after);
        var played = level.Score;
        level.Level.Bonus.Skip();
        Assert.Equal(points < 0 ? played : score + points, level.Score);
        level.Host.Run(0.15);
        Assert.Equal(LevelOutcome.Won, level.Level.Outcome);
    }

    private static LevelOutcome? Ended(TestLevel level)
    {
        Assert.True(level.Host.RunUntil(() => level.Level.Outcome is not null));
        return level.Level.Outcome;
    }
}
