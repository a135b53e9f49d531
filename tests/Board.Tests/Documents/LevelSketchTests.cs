/*
 * Checks the text form of levels: settings first, then after an empty line the picture of pieces,
 * and after another the picture of covers. A faulty sketch is refused with the number of its line.
 */
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Tests.Documents;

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
        Assert.Equal(CellCover.Cage, level[1, 0].Cell.Cover);
        Assert.Equal((1, null), (level.Goals.Jelly, level.Goals.Nuts));
        Assert.Equal([new(1, 0)], level.Goals.Ingredients!.Exits);
        Assert.Equal([new(5, 8)], level.Goals.Orders);
        Assert.Equal(2, level.Colours.Count);
        // A bar is a wire between two cells of a row, a dash one between two rows. The dash counts
        // cells and not bars: it stands third and so belongs to column 2.
        Assert.Equal(["(0, 1)-(0, 2)", "(0, 2)-(1, 2)", "(1, 0)-(1, 1)"], level.Wires.Select(w => $"{w.First}-{w.Second}"));
    }

    [Theory]
    [InlineData("moves many\n\noo", 1)]
    [InlineData("moves 10\ngoals 10 pink\n\noo", 2)]
    [InlineData("oo\noq", 2)]
    [InlineData("oo\noo\n\noo\no", 5)]
    [InlineData("moves 10", 1)]
    public void A_fault_is_found_by_its_line(string sketch, int line) =>
        Assert.Equal(line, Assert.Throws<LevelRefusedException>(() => LevelSketch.ToXml(sketch)).Line);
}
