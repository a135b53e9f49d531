/*
 * Checks how LevelReader turns a level's XML into a document, what it refuses and what it lets
 * pass. One small document, Whole, is read as it stands; most other tests replace a part of it and
 * look at what changes. Sketches serve for LevelCheck.OutOfReach, which names a goal that the
 * level can't fulfil.
 */
using System.Globalization;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests.Documents;

public sealed class LevelReaderTests
{
    /// <summary>
    /// A 3 by 3 board. The picture of pieces is shorter than that of cells on purpose, and the
    /// objectives vary in case and spaces. Other tests find their parts by exact text, so a change
    /// here must keep those parts or change them too.
    /// </summary>
    private const string Whole = """
        <Level>
          <Mode>Moves</Mode><NoOfMoves>20</NoOfMoves><NoOfColors>4</NoOfColors><Star>0,0,0</Star>
          <Objectives>False,true, TRUE ,True,False,True</Objectives>
          <Orders><No>3,5</No><Counts>12,8</Counts></Orders>
          <Ingredient>1</Ingredient><IngredientExitCol>1</IngredientExitCol>
          <BlockTag>46,46,0</BlockTag><BlockTag>42,11,46</BlockTag><BlockTag>46,0,4</BlockTag>
          <CandyTag>2,49,0</CandyTag><CandyTag>0,8</CandyTag>
          <Stick><Block1Row>0</Block1Row><Block1Col>0</Block1Col><Block2Row>1</Block2Row><Block2Col>0</Block2Col>
            <IsBreakable>True</IsBreakable><Count>2</Count></Stick>
          <teleportBlocks>2_0;0_0;1_1</teleportBlocks>
          <FromTop><No>33,7,55</No><Counts>2,1,9</Counts><Interval>3/5,-1,4</Interval><Column>1/2,-1</Column><Counter>4/2</Counter></FromTop>
        </Level>
        """;

    [Fact]
    public void A_whole_document_is_read_with_all_it_says()
    {
        var level = LevelReader.Read(Whole);

        Assert.Equal((3, 3, 20), (level.Rows, level.Columns, level.Moves));
        // Three zeros in Star stand for these default scores.
        Assert.Equal([10000, 30000, 50000], level.StarScores);
        // The second row of CandyTag has 0 here and so places nothing; its 8 at (1, 1) is the
        // rainbow under the double walnut.
        Assert.Equal(new(CellCode.Find(42)!, default), level[1, 0]);
        Assert.Equal(("double-walnut", true), (level[1, 1].Cell.Cover?.Word, level[1, 1].Cell.HasPiece));
        Assert.Equal(PowerKind.Rainbow, level[1, 1].Piece.Power);
        Assert.Equal(IngredientKind.Whole, level[0, 1].Piece.Form);

        var goals = level.Goals;
        Assert.Equal([3, 3, 12, 8], GoalSlot.Of(level).Select(slot => slot.Count));
        Assert.Equal([new(3, 12), new(5, 8)], goals.Orders);
        // Exit column 1 leads to row 1, because the cell below it has code 0. No entry columns are
        // given, so all three are open.
        Assert.Equal([new(1, 1)], level.Plan<IngredientPlan>()!.Exits);
        Assert.Equal([0, 1, 2], level.Plan<IngredientPlan>()!.EntryColumns);

        // the ordered colours come first: a level without them can't be won
        Assert.Equal([PieceColour.Yellow, PieceColour.Red, PieceColour.Blue, PieceColour.Orange], level.Colours.Needed);
        Assert.Equal([new(new(0, 0), new(1, 0), true, 2)], level.Wires);
        // Places are read in pairs, entrance first; the third one has no partner and is left out.
        Assert.Equal([new(new(2, 0), new(0, 0))], level.Teleporters);
        Assert.Equal([3, 5], level.FromTop[0].Intervals);
        Assert.Equal([1, 2], level.FromTop[0].Columns);
        // The single Counter entry, 4/2, belongs to the third drop and not to the second, so these
        // entries don't go by the position of the drop.
        Assert.Equal((PowerKind.Bomb, 0), (level.FromTop[1].Drop.Power, level.FromTop[1].Bunches.Count));
        Assert.Equal([4, 2], level.FromTop[2].Bunches);
    }

    /// <summary>
    /// The runs include both ends: (20, 49) stands for 30 codes. A code without a form would be
    /// named in the failure.
    /// </summary>
    [Fact]
    public void Every_piece_code_of_an_element_places_one() => Assert.DoesNotContain(
        new (int First, int Last)[] { (9, 10), (20, 49), (53, 53), (55, 121), (200, 200), (208, 213), (221, 226) }
            .SelectMany(run => Enumerable.Range(run.First, run.Last - run.First + 1)),
        code => PieceCode.Find(code).Form is null);

    /// <summary>
    /// Each case swaps one part of Whole for a broken one and names words of the refusal. Two
    /// pizzas at (0, 0) and (1, 1), for example, meet in cell (1, 1), and 2_0 given twice would
    /// lead to two exits.
    /// </summary>
    [Theory]
    [InlineData("<Level>", "no XML at all, <Level>", "no XML")]
    [InlineData("<Level>", "<!DOCTYPE Level [<!ENTITY a 'a'>]><Level>", "no XML")]
    [InlineData("<BlockTag>46,0,4</BlockTag>", "<BlockTag>46,0,4,0</BlockTag>", "more than 9 cells")]
    [InlineData("<BlockTag>46,46,0</BlockTag>", "<BlockTag>46,46,0,0,0,0,0,0,0,0</BlockTag>", "10 columns")]
    [InlineData("<BlockTag>46,46,0</BlockTag>", "<BlockTag>46,50,0</BlockTag>", "cell (0, 1) has the unknown code 50")]
    [InlineData("<CandyTag>0,8</CandyTag>", "<CandyTag>0,8,</CandyTag>", "\"CandyTag\" holds \"\"")]
    [InlineData("False,true,", "0,1,", "True or False")]
    [InlineData("False,true,", "False,true,False,False,False,False,True,False,False,False,False,", "goal 6")]
    [InlineData("<NoOfMoves>20</NoOfMoves>", "", "\"NoOfMoves\" is missing")]
    [InlineData("<NoOfMoves>20</NoOfMoves>", "<NoOfMoves>0</NoOfMoves>", "nobody can play")]
    [InlineData("<Star>0,0,0</Star>", "<Star>0,0</Star>", "three are needed")]
    [InlineData("<Counts>12,8</Counts>", "<Counts>12</Counts>", "1 counts")]
    [InlineData("<No>3,5</No>", "<No>3,26</No>", "unknown number 26")]
    [InlineData("2_0;0_0", "2_0;0_3", "outside the board")]
    [InlineData("2_0;0_0", "2_0;0_0;2_0;0_1", "one entrance")]
    [InlineData("<Level>", "<Level><FruitPizzaBlockX>0,1</FruitPizzaBlockX><FruitPizzaBlockY>0,1</FruitPizzaBlockY>", "shares (1, 1)")]
    [InlineData("<Level>", "<Level><FruitPizzaBlockX>0,1</FruitPizzaBlockX><FruitPizzaBlockY>0</FruitPizzaBlockY>", "fewer entries")]
    [InlineData("<Level>", "<Level><ColorToDisplay><ProbCount>400000000</ProbCount><Probability>50</Probability></ColorToDisplay>", "move 9999")]
    [InlineData("<Level>", "<Level><ColorToDisplay><ProbCount>-2000000,5</ProbCount><Probability>50</Probability></ColorToDisplay>", "first move")]
    [InlineData("<Level>", "<Level><a><a><a><a><a><a><a><a><a><a>", "deeper")]
    public void A_broken_document_is_refused_with_its_reason(string part, string broken, string reason)
    {
        // Replace does nothing when the part is not found, and the case would then test the
        // unbroken document.
        Assert.Contains(part, Whole);
        Assert.False(LevelReader.TryRead(Whole.Replace(part, broken), out _, out var refusal));
        Assert.Contains(reason, refusal);
    }

    [Fact]
    public void A_huge_document_is_refused_unread()
    {
        // Spaces after the last tag are still proper XML, so the size is the one reason left to
        // refuse it.
        Assert.False(LevelReader.TryRead(Whole + new string(' ', 1_000_000), out _, out var refusal));
        Assert.Contains("larger", refusal);
    }

    /// <summary>
    /// An empty list gives no teleporters, a trailing semicolon does no harm, and an empty Counter
    /// leaves the one teleporter as it was.
    /// </summary>
    [Theory]
    [InlineData("2_0;0_0;1_1", "", 0)]
    [InlineData("2_0;0_0;1_1", "2_0;0_0;", 1)]
    [InlineData("<Counter>4/2</Counter>", "<Counter></Counter>", 1)]
    public void Empty_lists_and_an_odd_teleporter_are_no_faults(string part, string instead, int teleporters) =>
        Assert.Equal(teleporters, LevelReader.Read(Whole.Replace(part, instead)).Teleporters.Count);

    [Fact]
    public void The_first_row_tells_the_width()
    {
        // The rows now have 3, 1 and 4 cells. The short one is filled up with 0 and the long one
        // is cut to 3. Together they are 8, within the 9 that the board holds; a total of 10 is
        // refused, as the broken documents show.
        var level = LevelReader.Read(Whole.Replace("42,11,46", "42").Replace("46,0,4<", "46,0,4,46<"));

        Assert.Equal([46, 46, 0, 42, 0, 0, 46, 0, 4], level.Cells.Select(cell => cell.Cell.Code));
    }

    /// <summary>
    /// Bad codes lie under the worm, columns 8 and 3 are off a board with columns 0 to 2, and the
    /// unknown order 26 counts 0. With a count of 8 the same number is refused.
    /// </summary>
    [Theory]
    [InlineData("<BlockTag>46,46,0</BlockTag><BlockTag>42,11", "<BlockTag>x,7,0</BlockTag><BlockTag>,50")]
    [InlineData("<Column>1/2", "<Column>1/8")]
    [InlineData("<Level>", "<Level><IngredientEntryCol>1,8</IngredientEntryCol><CandybagEntryCol>3</CandybagEntryCol>")]
    [InlineData("<No>3,5</No><Counts>12,8", "<No>3,5,26</No><Counts>12,8,0")]
    public void What_has_no_effect_may_say_anything(string part, string instead)
    {
        // The worm lies over rows and columns 0 and 1. What it hides isn't counted, so the first
        // two goals fall from 3 to 1.
        const string worm = "<RingBlockX>0</RingBlockX><RingBlockY>0</RingBlockY><RingBlockHealth>3</RingBlockHealth>";
        Assert.Contains(part, Whole);
        var level = LevelReader.Read(Whole.Replace(part, instead).Replace("</Level>", $"{worm}</Level>"));
        Assert.Equal([1, 1, 12, 8], GoalSlot.Of(level).Select(slot => slot.Count));
    }

    /// <summary>
    /// 34 is no drop that the reader knows, and it falls back to the default instead of refusing
    /// the level.
    /// </summary>
    [Fact]
    public void A_drop_without_a_meaning_is_an_ordinary_piece() =>
        Assert.Equal(default, LevelReader.Read(Whole.Replace("<No>33,7", "<No>34,7")).FromTop[0].Drop);

    [Theory]
    [InlineData("29,3", "0,20", "4 20")]
    [InlineData("5,18", "0,0", "0 0")]
    [InlineData("29,29", "1,0", "1 4")]
    public void An_order_that_counts_0_asks_for_what_the_board_holds_or_for_nothing(
        string numbers, string counts, string asked)
    {
        // Puts code 24 on four cells. Order 29 with a count of 0 therefore asks for 4, while a
        // count of 1 is kept as given.
        var level = LevelReader.Read(Whole.Replace("3,5</No><Counts>12,8", $"{numbers}</No><Counts>{counts}")
            .Replace("46,46,0", "24,24,24").Replace("42,11,46", "24,11,46").Replace("<CandyTag>0,8", "<CandyTag>0,42"));

        Assert.Equal(asked, string.Join(' ', level.Goals.Orders.Select(order => order.Count)));
    }

    /// <summary>
    /// The number is how many the level can bring, or null if nothing is reported. Red with odds of
    /// 0 comes just from the two pieces drawn, so 2 of 5; an ingredient above a wall never gets
    /// down, so 1 of 2.
    /// </summary>
    [Theory]
    [InlineData("goals 5 red\ncolours blue green red\nset ColorToDisplay/ColorProb 50,50,0\n\n66o", 2)]
    [InlineData("goals 5 red\ncolours blue green red\nset ColorToDisplay/ColorProb 50,40,0\n\n66o", null)]
    [InlineData("goals 2 pink\nlegend P pink\n\nPoo", 1)]
    [InlineData("goals ingredients\nset IngredientExitCol 1\n\nio\noo", 0)]
    [InlineData("goals ingredients\nset IngredientExitCol 1\nteleporters 1_0 to 0_1\n\nio\noo", null)]
    [InlineData("goals ingredients\nlegend W wall\n\nii\nWo\noo", 1)]
    [InlineData("goals ingredients\nwires fixed\n\nii\n-\noo", 1)]
    [InlineData("goals 1 ingredients\nlegend E ingredient + empty\n\nEo\noo", 0)]
    [InlineData("goals jelly\nlegend W wall, E cell 45\n\nWo\nEJ", 2)]
    [InlineData("goals jelly\nlegend W wall\n\nW\nJ\nJ", 3)]
    public void A_goal_that_cannot_be_reached_is_named(string sketch, int? brought) => Assert.Equal(
        brought is null ? null : $"{brought}", LevelCheck.OutOfReach(LevelSketch.Read(sketch)).SingleOrDefault()?.Split(' ')[^1]);

    /// <summary>
    /// Written as end move and odds. Odds for the whole level end at move 0, three colours with two
    /// odds leave one at 0, and a stage without a Probability of its own has zeros. Colours without
    /// odds make no stage.
    /// </summary>
    [Theory]
    [InlineData("<ColorNo>5,1, 2</ColorNo><ColorProb>30,70</ColorProb>", "0: 30,0,0,0,70,0,0")]
    [InlineData("<ProbCount>5,12</ProbCount><Probability>40,-1</Probability>", "5: 40,-1,0,0,0,0,0 12: 0,0,0,0,0,0,0")]
    [InlineData("<ColorNo>1</ColorNo>", "")]
    public void Colour_odds_are_told_for_the_level_or_by_moves(string odds, string stages)
    {
        var level = LevelReader.Read(Whole.Replace("<Level>", $"<Level><ColorToDisplay>{odds}</ColorToDisplay>"));

        Assert.Equal(stages, string.Join(' ', level.Colours.Stages.Select(
            s => $"{s.EndMove}: {string.Join(',', s.Odds.Select(odds => odds.ToString(CultureInfo.InvariantCulture)))}")));
    }
}
