using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Jawbreakers;

namespace Marrowbloom.Board.Tests;

/// <summary>
/// What falls where: straight down, across gaps, past nothing that is closed, and through teleporters.
/// </summary>
public sealed class FallTests
{
    // the pair 11 is cleared; then a number stands where a first piece has come to rest, + for a new one
    [Theory]
    [InlineData("2 3 1 1", "+ + 2 3", "falls to the bottom")]
    [InlineData("2 . 1 1", "+ . + 2", "falls across a gap")]
    [InlineData("2 # 1 1", "2 # _ _", "a wall stops it")]
    [InlineData("2 w 1 1", "+ + 2 3", "a cover beside the group breaks, and its piece falls too")]
    [InlineData("2 W 1 1", "2 W _ _", "a cover stops it")]
    public void Pieces_fall(string column, string after, string why)
    {
        // the column of fives beside it keeps the board from being shuffled
        var cells = column.Replace(" ", "5\n") + "5";
        var pieces = cells.Replace('w', '3').Replace('W', '3');
        var level = TestLevel.Open(cells, pieces);
        var grid = level.Level.Grid.Cells.Where(cell => cell.Column == 0).ToList();
        var first = grid.ToDictionary(cell => cell.Piece ?? new object(), cell => pieces[cell.Row * 3]);
        level.Tap(3, 0);
        var seen = grid.Select(cell => cell switch
        {
            { IsWall: true } => '#',
            { IsPlayable: false } => '.',
            { IsOpen: false } => 'W',
            { Piece: null } => '_',
            _ => first.GetValueOrDefault(cell.Piece, '+'),
        });
        Assert.True(after == string.Join(' ', seen), $"{why}: {string.Join(' ', seen)}");
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("teleporters 0_0 to 0_2", 2)]
    public void A_wire_holds_the_piece_above_it(string teleporter, int column)
    {
        var level = TestLevel.Draw($"wires fixed\n{teleporter}\n\n251\n-\n151\n153");
        var held = level.Cell(0, 0).Piece;
        level.Tap(1, column);
        Assert.Same(held, level.Cell(0, 0).Piece);
    }

    [Fact]
    public void A_missing_ingredient_is_forced_in_before_its_time()
    {
        var level = TestLevel.Draw("goals 1 ingredients\ndrops 1 ingredient every 50\n\n14\n15\n26\n34");
        level.Tap(0, 0);
        Assert.Contains(level.Level.Grid.Cells, cell => cell.Element?.Form.Word == "ingredient");
    }

    [Theory]
    [InlineData("i", 1, "ingredient, changer red")]
    [InlineData("o", 1, "changer red, ingredient")]
    [InlineData("o", 9, "ingredient, changer red")]
    public void A_forced_drop_waits_for_an_ingredient_that_is_due_while_another_is_on_its_way(
        string cell, int every, string order)
    {
        var level = TestLevel.Draw($"""
            goals 2 ingredients, 2 changers
            drops 1 ingredient every {every}, changer red every 9

            o{cell}
            oo
            """).Level;
        level.BeginMove(level.Grid[0, 0]);
        level.Drops.Schedule();
        Assert.Equal(order, string.Join(", ", Enumerable.Range(0, 2).Select(_ =>
            level.Drops.FromTopCandySelection(level.Grid[0, 0])?.Piece.Form)));
    }

    [Fact]
    public void Of_several_things_that_are_missing_each_drops_in_at_its_turn()
    {
        var level = TestLevel.Draw("""
            goals ingredients, 1 cherries, 1 changers, 1 bird-cages
            drops ingredient every 9, bird-cage every 9, cherry every 9, changer red every 9
            set Ingredient 1

            oo
            oo
            """).Level;
        level.BeginMove(level.Grid[0, 0]);
        Assert.Equal("ingredient, bird-cage, cherry, changer red", string.Join(", ", Enumerable.Range(0, 4).Select(_ =>
            level.Drops.FromTopCandySelection(level.Grid[0, 0])?.Piece.Form)));
    }

    [Theory]
    [InlineData("o", 9)]
    [InlineData("i", 1)]
    public void A_glass_comes_before_an_ingredient_whether_both_are_missing_or_due(string cell, int every)
    {
        var level = TestLevel.Draw($"""
            goals ingredients
            drops ingredient every {every}, glass every {every}
            set Ingredient 2

            o{cell}
            oo
            """).Level;
        level.BeginMove(level.Grid[0, 0]);
        level.Drops.Schedule();
        Assert.Equal("glass, ingredient", string.Join(", ", Enumerable.Range(0, 2).Select(_ =>
            level.Drops.FromTopCandySelection(level.Grid[0, 0])?.Piece.Form)));
    }

    [Theory]
    [InlineData("tin", true)]
    [InlineData("double-tin", false)]
    public void What_is_missing_keeps_to_its_own_column_if_that_is_filled(string word, bool isFilled)
    {
        var level = TestLevel.Draw(
            $"goals 1 jawbreakers\nlegend T {word}\ndrops 1 jawbreaker every 50 in 0\n\nTH23\n4455");
        level.Tap(0, 1);
        var jawbreaker = Assert.Single(level.Level.Elements.Of<Jawbreaker>());
        Assert.Equal(isFilled, jawbreaker.Cell.Column == 0);
    }

    [Fact]
    public void Two_teleporters_make_one_way_and_new_pieces_come_in_at_its_top()
    {
        var view = new SeenNews();
        var level = TestLevel.Open(
            TestLevel.Plain(9, 9), view: view, seed: 5, change: document => document with
            {
                Teleporters = [new(new(4, 0), new(0, 3)), new(new(6, 3), new(0, 6))],
            });
        level.Cell(8, 6).Piece = null;
        level.Level.Gravity.Touch(level.Cell(8, 6));
        level.Level.Run(level.Level.Flow.Settle());
        level.Host.Run(2);

        Assert.Equal(["new at (0, 0)"], view.Of("new"));
        Assert.Equal(
            ["(4, 0) to (0, 3)", "(6, 3) to (0, 6)"], view.Of("to").Order());
    }

    [Fact]
    public void What_the_level_lets_drop_comes_when_and_where_it_is_due()
    {
        var level = TestLevel.Open("23\n44", change: document => document with
        {
            FromTop =
            [
                new(new PieceCode(Power: PowerKind.Bomb), 2, [2, 3], [0]),
                new(new PieceCode(Colour: PieceColour.Red), 2, [5], []) { Bunches = [3, 2] },
            ],
        }).Level;
        var drops = "";
        for (level.MovesMade = 0; level.MovesMade < 15; level.MovesMade++)
        {
            level.BeginMove(level.Grid[0, 0]);
            level.Drops.Schedule();
            foreach (var column in new[] { 1, 0, 0, 0 })
            {
                if (level.Drops.FromTopCandySelection(level.Grid[0, column]) is var (drop, _))
                    drops += $"{level.MovesMade + 1}: {drop.Power}{drop.Colour} {column}, ";
            }
        }

        Assert.Equal(
            "2: BombNone 0, 3: BombNone 0, 5: NoneRed 1, 5: NoneRed 0, 5: NoneRed 0, 10: NoneRed 1, 10: NoneRed 0, ",
            drops);
    }

    [Fact]
    public void A_teleporter_that_leads_back_above_itself_does_not_hang()
    {
        var level = TestLevel.Open("4\n1\n2\n1\n1", change: document => document with
        {
            Teleporters = [new(new(4, 0), new(1, 0))],
        });
        level.Tap(4, 0);
        Assert.DoesNotContain(level.Level.Grid.Cells, cell => cell.Piece is null);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_column_that_is_arranged_alone_may_slide_its_piece_under_a_wall(bool slides)
    {
        var level = TestLevel.Open("#1#\n_1_");
        var piece = level.Cell(0, 1).Piece;
        level.Level.Run(level.Level.Gravity.ArrangeThisColumn(level.Cell(0, 1), slides));
        level.Host.Run(1);

        Assert.Same(slides ? piece : null, level.Cell(1, 0).Piece);
        Assert.Equal((true, slides), (level.Cell(0, 1).Piece is not null, level.Cell(1, 2).Piece is not null));
    }

    [Fact]
    public void A_bunch_of_what_leaves_as_it_lands_comes_to_an_end()
    {
        var level =
            TestLevel.Draw("goals 999 pineapples\nlegend S slicer\ndrops 1 pineapple in 0 by 2000000000\n\n11\nSo");
        level.Level.Input.Tap(new(0, 0));

        Assert.True(level.Host.RunUntil(() => level.Level.MovesMade == 1, atMost: 300));
        Assert.Equal(81, 999 - level.Left("pineapples"));
    }
}
