/*
 * Checks how objects that span several cells are read from sketches: which settings are refused,
 * how many pieces an order without a count asks for, and which goal stands for the level. The last
 * test asks LevelCheck for faults in levels that can be read but can't be won or played as drawn.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests.Documents;

public sealed class ObjectReadingTests
{
    /// <summary>
    /// Follows the settings: four rows and five columns with a 2 by 2 object P in the upper left
    /// corner.
    /// </summary>
    private const string Square = "\n\nPPooo\nPPooo\nooooo\nooooo";

    /// <summary>
    /// The setting overrides what the drawn object has written. PieObjBlockX counts rows: a pie at
    /// 3 would fit into five columns but not into four rows. A pizza at (1, 1) meets the pie that
    /// covers this cell.
    /// </summary>
    [Theory]
    [InlineData("popsicle", "IceCreamShape 46", "no shape of a popsicle")]
    [InlineData("big-bomb", "BigBombShape 3", "no size of a big bomb")]
    [InlineData("big-bomb", "BigBombColumn left", "whole number")]
    [InlineData("big-worm", "RingBlockX 0,2\nset RingBlockY 0,2", "\"RingBlockHealth\" has fewer entries")]
    [InlineData("jam-slices", "JamSliceCount 6", "room for 5")]
    [InlineData("pie", "PieObjBlockX 3", "outside the board")]
    [InlineData("pie", "FruitPizzaBlockX 1\nset FruitPizzaBlockY 1", "with another object")]
    [InlineData("area", "posAreaWidth 6", "outside the board")]
    [InlineData("bird", "PrincessSizeRow 1016", "no shape of a bird")]
    [InlineData("bird", "FillPrincess 1", "True or False")]
    [InlineData("plain", "RotateDishObjBlockX 0\nset RotateDishObjBlockY 0\nset RotateDishObjColorList 1/2/3", "four colours")]
    [InlineData("plain", "Objectives False,False,False,False,False,False,False,False,False,True", "\"bearsBlockX\" is missing")]
    public void A_document_is_refused_with_its_reason(string word, string setting, string reason) => Assert.Contains(
        reason,
        Assert.Throws<LevelRefusedException>(() => LevelSketch.Read($"legend P {word}\nset {setting}{Square}")).Message);

    /// <summary>
    /// The row is used three times, P twice. For changers that makes 4 cells of P and 6 of Q, so
    /// 10; the large dish fills 3 by 3 and brings 9.
    /// </summary>
    [Theory]
    [InlineData("sweets", "candy-dish", "large-candy-dish", "QQQ", 9)]
    [InlineData("pizza", "pizza", "tall-pizza", "QQo", 14)]
    [InlineData("changers", "changer blue", "changer red", "QQo", 10)]
    public void An_order_without_a_count_asks_for_all_that_the_board_holds(string goal, string small, string large, string row, int count)
    {
        var level = LevelSketch.Read($"goals {goal}\nlegend P {small}, Q {large}\n\nPP{row}\nPP{row}\noo{row}");

        Assert.Equal(count, GoalSlot.Of(level).Single().Count);
    }

    [Fact]
    public void An_order_that_counts_0_leaves_out_pizzas_of_an_unknown_size()
    {
        // The third pizza gets the id 5, which has no known size. The sum stays at the 14 that the
        // first two bring.
        var level = LevelSketch.Read("""
            goals pizza
            legend P pizza, Q tall-pizza
            set FruitPizzaId 1,2,5
            set Orders/Counts 0

            PPQQoPP
            PPQQoPP
            ooQQooo
            """);

        Assert.Equal(14, level.Goals.Orders.Single().Count);
    }

    /// <summary>
    /// Birds give way to another goal even when they are named last or first; the first case has a
    /// bird on the board but no such goal.
    /// </summary>
    [Theory]
    [InlineData("jelly, 5 blue, 4 red", "red")]
    [InlineData("birds, jelly", "jelly")]
    [InlineData("birds, 5 blue", "blue")]
    [InlineData("birds", "birds")]
    [InlineData("birds, 5 blue, 3 ingredients", "ingredients")]
    public void The_last_goal_stands_for_the_won_level_and_birds_only_alone(string goals, string emblem) => Assert.Equal(
        emblem, GoalSlot.EmblemOf(LevelSketch.Read($"goals {goals}\nlegend P bird{Square}"))!.Kind.Word);

    [Fact]
    public void What_lies_under_a_big_worm_does_not_count()
    {
        // The worm hides JJ and WW, so the counts come from the two cells a and the cell b alone.
        var level = LevelSketch.Read(
            "goals jelly, nuts\nlegend P big-worm, a cell 3, b cell 27\n\nJJaab\nWWooo\n\nPP...\nPP...");

        Assert.Equal([4, 6], GoalSlot.Of(level).Select(slot => slot.Count));
    }

    /// <summary>
    /// Red is not among the colours in play, one pie brings 4 of the 5 asked for, and the third
    /// case redefines o, so that blocks surround the slices.
    /// </summary>
    [Theory]
    [InlineData("goals moulds\nlegend P box-locker red", "wants red")]
    [InlineData("goals 5 pie\nlegend P pie", "the level brings 4")]
    [InlineData("goals slices\nlegend P jam-slices, o block 1", "layered blocks")]
    public void A_level_that_cannot_work_is_not_packaged(string lines, string fault) => Assert.Contains(
        LevelCheck.Faults(LevelSketch.Read($"moves 20\ncolours blue green\n{lines}{Square}")), told => told.Contains(fault));
}
