using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests.Elements;

/// <summary>The elements that stand on one cell and give way under hits: points, counts and what falls.</summary>
public sealed class OneCellTests
{
    // a step is a group of that colour beside it, or a tool: - for the rocket along its row, h for the hammer
    [Theory]
    [InlineData("toy blue", "toys", "2 0, 1 750")]
    [InlineData("toy blue", "toys", "- 1000")]
    [InlineData("cake-locker", "cakes", "2 100, 3 300")]
    [InlineData("cake-locker", "cakes", "- 150, h 300")]
    [InlineData("tart blue", "tarts", "2 0, 1 250, 2 0, 1 750")]
    [InlineData("tart blue", "tarts", "- 500, - 750")]
    [InlineData("grapes-jar", "grapes", "1 300, - 500, 2 800")]
    [InlineData("jawbreaker", "jawbreakers", "1 0, - 1200")]
    [InlineData("double-jawbreaker", "double-jawbreakers", "1 0, - 1000, 1 0, h 1500")]
    [InlineData("cherry", "cherries", "1 0, - 1500, 1 1000")]
    [InlineData("mold 2/5/2", "mold-sweets", "2 500, 1 0, - 500, 5 0, 2 5500")]
    [InlineData("jug 1/2/3/4/5", "jugs", "5 0, 3 250, - 500, 1 0, 4 250, 2 250")]
    [InlineData("basket", "2 gumballs", "2 250, - 350")]
    [InlineData("basket blue", "2 gumballs", "2 0, 1 350, - 500")]
    [InlineData("cloud 3", "clouds", "1 500, - 500, 2 1500")]
    [InlineData("frozen-fruit", "frozen-fruit", "1 500")]
    [InlineData("frozen-fruit", "frozen-fruit", "- 750")]
    [InlineData("walnut on frozen-fruit", "1 frozen-fruit", "1 0, 1 500")]
    public void It_scores_each_hit_and_has_met_its_goal_with_the_last(string element, string goal, string steps)
    {
        var level = TestLevel.Draw($"goals 1000000 points, {goal}\nlegend E {element}\n\n11o\nooo\noEo");
        foreach (var step in steps.Split(", "))
        {
            Assert.True(level.Left(goal.Split(' ')[^1]) > 0, $"met before {step}");
            Assert.Equal(step, $"{step[0]} {Play(level, step[0])}");
        }

        Assert.Equal(0, level.Left(goal.Split(' ')[^1]));
        Assert.Equal(element.StartsWith("basket", StringComparison.Ordinal), level.Cell(2, 1).Element is not null);
        Assert.NotNull(level.Cell(2, 1).Piece);
    }

    [Theory]
    [InlineData("double-box", "11")]
    [InlineData("rock-candy", "11111")]
    [InlineData("rock-candy", "1-")]
    [InlineData("rock-candy", "h")]
    [InlineData("wrapper", "111-")]
    [InlineData("triple-walnut", "1-1")]
    public void A_cover_without_an_order_goes_with_its_last_hit_and_leaves_its_piece(string cover, string steps)
    {
        var level = TestLevel.Draw($"legend E {cover} + pink\n\n11o\nooo\noEo");
        var piece = level.Cell(2, 1).Piece;
        foreach (var step in steps)
        {
            Assert.NotNull(level.Cell(2, 1).Cover);
            Play(level, step);
        }

        Assert.Equal((null, piece), (level.Cell(2, 1).Cover, level.Cell(2, 1).Piece));
    }

    [Theory]
    [InlineData("toy red", true)]
    [InlineData("basket", true)]
    [InlineData("grapes-jar", true)]
    [InlineData("mold red", false)]
    [InlineData("jug red", false)]
    [InlineData("cake-locker", false)]
    [InlineData("tart red", false)]
    public void What_stands_lets_pieces_pass_or_stops_them(string element, bool isPassed)
    {
        var level = TestLevel.Draw($"legend E {element}\n\n2211\nEooo\noooo\noooo");
        level.Clear((3, 0), (3, 1));

        Assert.NotNull(level.Cell(1, 0).Element);
        Assert.Equal(isPassed, level.Cell(2, 0).Piece is not null);
    }

    [Theory]
    [InlineData("cake-locker")]
    [InlineData("tart blue")]
    public void What_is_opened_falls(string element)
    {
        var level = TestLevel.Draw($"legend E {element}, _ empty\n\nE11\n_oo");
        level.Clear((0, 1), (0, 2));

        Assert.Equal(1, level.Cell(1, 0).Element?.Layers);
    }

    [Theory]
    [InlineData("honey-jar red", false)]
    [InlineData("stone-egg", false)]
    [InlineData("honey-jar red + jelly", true)]
    [InlineData("gift red", true)]
    public void The_hammer_refuses_what_it_cannot_harm(string element, bool isStruck)
    {
        var level = TestLevel.Draw($"legend E {element}\n\n11E");
        level.Strike(PanelPower.Hammer, 0, 2);

        Assert.Equal(isStruck, level.Level.PanelPowers.Armed is null);
    }

    [Fact]
    public void A_basket_rests_when_its_order_is_met()
    {
        var level = TestLevel.Draw("goals 1000000 points, 1 gumballs\nlegend E basket\n\n11o\nooo\noEo");

        Assert.Equal((250, 0), (Play(level, '1'), Play(level, '1')));
    }

    [Fact]
    public void A_missing_jawbreaker_drops_before_its_time_and_one_in_a_shell_is_none()
    {
        var level = TestLevel.Draw("goals 2 jawbreakers\nlegend E double-jawbreaker\ndrops jawbreaker every 50\n\n11o\nooo\noEo");
        Play(level, 'h');
        Play(level, 'h');

        Assert.Equal(("jawbreaker", 2), (Assert.Single(level.Level.Elements.All).Form.Word, level.Left("jawbreakers")));
    }

    [Fact]
    public void A_stone_egg_makes_a_group_larger_and_stays()
    {
        var level = TestLevel.Draw("legend E stone-egg\n\n11ooo\nooooE");
        var egg = level.Cell(1, 4).Element!;
        level.Clear(egg.Colour, (1, 0), (1, 1), (1, 2), (1, 3));

        Assert.True(level.Cell(1, 0).HasPower);
        level.Strike(PanelPower.VerticalRocket, 1, 4);
        Assert.Same(egg, level.Cell(1, 4).Element);
    }

    [Theory]
    [InlineData("set moldCandyId 1,2;3,x", "moldCandyId")]
    [InlineData("set randomPlace 1", "True or False")]
    [InlineData("set GiftSurprisePowerList 1,2", "GiftSurprisePowerProb")]
    public void A_badly_written_setting_is_refused(string line, string reason) =>
        Assert.Contains(reason, Assert.Throws<LevelRefusedException>(() => LevelSketch.Read($"{line}\n\nooo")).Message);

    [Fact]
    public void Only_what_is_placed_counts_for_an_order_without_a_number() => Assert.Equal(
        [3 + 6, 1],
        LevelSketch.Read("goals mold-sweets, toys\nlegend M mold, T toy red, G toy red + gap\nset moldCandyId 2,5,2;1,1,1,1,1,1,1;4\n\nMMTG")
            .Goals.Orders.Select(order => order.Count));

    [Theory]
    [InlineData("9 red", "basket", "without an order")]
    [InlineData("9 gumballs, jelly", "basket + jelly", "under a basket")]
    [InlineData("jugs", "jug red/green", "wants green")]
    [InlineData("3 mold-sweets", "mold red/blue", "the level brings 2")]
    public void The_check_names_what_cannot_be_played(string goals, string element, string fault) => Assert.Contains(
        fault, Assert.Single(LevelCheck.Faults(LevelSketch.Read($"moves 9\ncolours red blue\ngoals {goals}\nlegend E {element}\n\nooooooo\nooooooE"))));

    private static int Play(TestLevel level, char step) => step switch
    {
        '-' => level.Strike(PanelPower.HorizontalRocket, 2, 1),
        'h' => level.Strike(PanelPower.Hammer, 2, 1),
        _ => level.Clear((PieceColour)(step - '0'), (1, 1), (1, 0), (2, 0)),
    };
}
