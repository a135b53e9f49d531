using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches.Books;

namespace Marrowbloom.Board.Tests.Sketches;

public sealed class LevelBookTests
{
    private const string Book = """
        level 31
        moves    20
        stars    1 2 3
        form     _SPL 28: 4 5 6
        drops    3 tin every 2 by 4

        oo

        level 32
        moves    15

        o?
        """;

    [Fact]
    public void The_gentlest_form_has_its_own_moves_and_stars_and_adds_its_powers_to_the_levels_drops()
    {
        var drawn = LevelBook.Read(Book)[0];
        var gentlest = drawn.Read(Assert.Single(drawn.Forms));

        Assert.Equal((20, 28), (drawn.Read().Moves, gentlest.Moves));
        Assert.Equal([4, 5, 6], gentlest.StarScores);
        Assert.Equal([12, 1, 1], gentlest.FromTop.Select(stream => stream.Total));
    }

    [Fact]
    public void A_form_may_ask_for_less_and_let_powers_keep_dropping_in()
    {
        var drawn = new DrawnLevel(81, """
            moves    20
            goals    jelly, 30 blue, tins
            legend   T tin

            jjjT
            ooTT

            """);
        drawn = drawn.Tuned(
            20, [1, 2, 3], [new(LevelForm.Gentlest, 25, [4, 5, 6]) { PowersEvery = 3, ShareOfGoals = 60 }]);

        var (plain, gentle) = (drawn.Read(), drawn.Read(Assert.Single(drawn.Forms)));
        Assert.Equal((3, 2), (plain.Goals.Jelly, gentle.Goals.Jelly));
        Assert.Equal([30, 3], plain.Goals.Orders.Select(order => order.Count));
        Assert.Equal([18, 2], gentle.Goals.Orders.Select(order => order.Count));
        Assert.Equal([(3, 6), (6, 6)], gentle.FromTop.Select(stream => (stream.Intervals[0], stream.Intervals[^1])));
    }

    [Fact]
    public void A_level_that_asks_for_fewer_pieces_asks_for_as_much_of_all_else()
    {
        var drawn = new DrawnLevel(81, "moves    20\ngoals    jelly, 90 blue, 40 tins, 10 green\n\njjoo\n");

        Assert.Contains("goals    jelly, 45 blue, 40 tins, 8 green\n", drawn.WithFewerPieces(0.5).Text);
    }

    [Fact]
    public void Tuning_replaces_moves_stars_and_forms_and_a_book_keeps_them()
    {
        var levels = LevelBook.Read(Book);
        levels[0] = levels[0].Tuned(25, [7, 8, 9], [new(LevelForm.Upper, 22, [1, 3, 5])]);

        var tuned = LevelBook.Read(LevelBook.Write(levels))[0];
        Assert.Equal((25, 9), (tuned.Read().Moves, tuned.Read().StarScores[2]));
        Assert.Equal("upper/Level-31", Assert.Single(tuned.Forms).PathOf(tuned.Number));
    }

    [Fact]
    public void A_mistake_is_found_on_its_line_of_the_book()
    {
        var broken = LevelBook.Read(Book)[1];
        Assert.Equal(12, broken.LinesBefore + Assert.Throws<LevelRefusedException>(() => broken.Read()).Line);
    }

    [Fact]
    public void A_drawn_level_is_refused_where_its_number_would_not_lead_to_its_file() =>
        Assert.Throws<LevelRefusedException>(() => LevelShelf.ReadDrawn("35.txt"));
}
