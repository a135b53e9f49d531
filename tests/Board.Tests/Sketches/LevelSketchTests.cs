using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.ColourChangers;
using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests.Sketches;

public sealed class LevelSketchTests
{
    [Fact]
    public void A_sketch_draws_settings_pieces_covers_and_wires()
    {
        var level = LevelSketch.Read("""
            # a cage around a red piece, and a wire on each side of it
            moves    12
            colours  red blue
            goals    8 red, jelly, ingredients

            i6|o
              -
            o|jH

            ...
            x..
            """);

        Assert.Equal((2, 3, 12), (level.Rows, level.Columns, level.Moves));
        Assert.Equal(PieceColour.Red, level[0, 1].Piece.Colour);
        Assert.Equal(PowerKind.HorizontalRocket, level[1, 2].Piece.Power);
        Assert.Equal("cage", level[1, 0].Cell.Cover?.Word);
        Assert.Equal(1, level.Goals.Jelly);
        Assert.Equal([new(1, 0)], level.Plan<IngredientPlan>()!.Exits);
        Assert.Equal([new(5, 8)], level.Goals.Orders);
        Assert.Equal(2, level.Colours.Count);
        Assert.Equal(["(0, 1)-(0, 2)", "(0, 2)-(1, 2)", "(1, 0)-(1, 1)"], level.Wires.Select(w => $"{w.First}-{w.Second}"));
    }

    [Fact]
    public void A_legend_names_elements_and_lines_tell_the_rest()
    {
        var level = LevelSketch.Read("""
            colours      blue purple
            goals        pizza, 7 tins, coloured-tins, 900 points
            legend       P pizza, Q wide-pizza, T tin purple
            legend       K double-tin + cage on jelly, Z cell 44 + piece 9
            drops        2 bomb every 3, 4 tin every 2/5 in 1/3 by 3/2
            teleporters  3_0 to 0_4
            set          candyColorsToChange blue,purple
            wires        fixed

            PPPPo
            PPPPT
            QQQKZ
            QQQo|o
            """);

        Assert.Equal(
            ["tin purple (1, 4)", "double-tin (2, 3)", "cage on jelly (2, 3)", "pizza (0, 0)", "pizza (0, 2)", "wide-pizza (2, 0)"],
            level.Placements.Select(placed => $"{placed.Form} {placed.Anchor}"));
        Assert.Equal([new(12, 20), new(21, 7), new(13, 1)], level.Goals.Orders);
        Assert.Equal(900, level.Goals.Score);
        Assert.Equal(
            ["2 3  ", "4 2,5 1,3 3,2"],
            level.FromTop.Select(drop => $"{drop.Count} {string.Join(',', drop.Intervals)} {string.Join(',', drop.Columns)} {string.Join(',', drop.Bunches)}"));
        Assert.Equal([new(new(3, 0), new(0, 4))], level.Teleporters);
        Assert.Equal([PieceColour.Blue, PieceColour.Purple], level.Plan<ColourChangerPlan>()!.CandyColorsToChange);
        Assert.False(level.Wires.Single().IsBreakable);
    }

    [Theory]
    [InlineData("goals 4 tins\ndrops 1 tin by 3", null)]
    [InlineData("goals 5 tins\ndrops 1 tin by 3", "asks for 5, the level brings 4")]
    [InlineData("goals mines", "asks for nothing")]
    [InlineData("goals tins\ndrops tin red", "tin red is not in play")]
    public void The_check_asks_the_kinds_what_a_level_brings(string lines, string? fault)
    {
        var faults = LevelCheck.Faults(LevelSketch.Read($"moves 9\ncolours blue green\nlegend T tin\n{lines}\n\nToooo\nooooo\nooooo"));
        Assert.Equal(fault is null ? [] : [true], faults.Select(found => found.Contains(fault!)));
    }

    [Theory]
    [InlineData("oojoo", true)]
    [InlineData("ccccc", false)]
    [InlineData("ooooo", false)]
    public void A_field_that_the_goals_need_has_room_for_a_pair_or_is_a_shelf_for_blasts(string field, bool isNarrow)
    {
        var level = LevelSketch.Read($"moves 9\ncolours blue green\ngoals jelly, nuts\n\njoooo\nooooo\nooooo\n.....\n{field}");
        Assert.Equal(isNarrow, LevelCheck.Faults(level).Any(fault => fault.Contains("in a field")));
    }

    [Theory]
    [InlineData("moves many\n\noo", 1)]
    [InlineData("moves 10\ngoals 10 beige\n\noo", 2)]
    [InlineData("moves 10\nlegend T teapot\n\noT", 2)]
    [InlineData("drops mine\n\noo", 1)]
    [InlineData("legend P pizza\n\nooo\noPP\noPo", 4)]
    [InlineData("oo\noq", 2)]
    [InlineData("oo\noo\n\noo\no", 5)]
    [InlineData("moves 10", 1)]
    public void A_fault_is_found_by_its_line(string sketch, int line) =>
        Assert.Equal(line, Assert.Throws<LevelRefusedException>(() => LevelSketch.ToXml(sketch)).Line);
}
