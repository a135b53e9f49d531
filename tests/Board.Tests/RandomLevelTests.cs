using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests;

/// <summary>What must hold after every move of any level, tried on many levels drawn by lot.</summary>
public sealed class RandomLevelTests
{
    private const int Levels = 5000;
    private const int Moves = 20;

    private static readonly PanelPower[] Tools =
        [PanelPower.Hammer, PanelPower.HorizontalRocket, PanelPower.VerticalRocket, PanelPower.Swap];

    private readonly LevelPlayer _fine = new(1.0 / 60);
    private readonly LevelPlayer _coarse = new();

    [Fact]
    public void Every_move_ends_with_a_full_still_board_and_the_player_on()
    {
        for (ulong seed = 0; seed < Levels; seed++)
        {
            var lot = new RandomStream(seed);
            var deals = Enumerable.Range(0, lot.Next(2, 7)).Select(_ => lot.Pick(Deal.All)).Distinct().ToList();
            PlayDeals(deals, lot, seed, atBothPaces: seed % 10 == 0);
        }
    }

    [Theory]
    [InlineData("cage")]
    [InlineData("double-cage")]
    [InlineData("walnut")]
    [InlineData("block 2")]
    [InlineData("frozen-fruit")]
    [InlineData("double-box")]
    [InlineData("rock-candy")]
    [InlineData("wrapper")]
    [InlineData("net")]
    public void The_same_holds_for_every_piece_under_every_cover(string cover)
    {
        var seed = 0UL;
        foreach (var deal in Deal.All)
        {
            string[] covered = [.. deal.Legend.Where(IsBarePiece).Select(entry => $"{entry} + {cover}")];
            var hidden = new Deal(covered) { Goals = deal.Goals, LaysJelly = deal.LaysJelly };
            for (var game = 0; game < 5 && covered.Length > 0; game++, seed++)
                PlayDeals([hidden], new RandomStream(seed), seed, atBothPaces: true);
        }

        static bool IsBarePiece(string entry) =>
            !entry.Contains('+') && SketchWords.Read(entry).Form is { Seat: Seat.Piece };
    }

    [Fact]
    public void Every_kind_that_a_document_can_place_is_dealt()
    {
        var dealt = Deal.All.SelectMany(deal => deal.Legend).SelectMany(entry => entry.Split('+'))
            .Select(word => SketchWords.Read(word).Form?.Kind);
        Assert.Empty(Catalogue.Forms.Where(form => (form.Cell ?? form.Piece) is not null || form.Shape is not null)
            .Select(form => form.Kind).Except(dealt));
        Assert.Distinct(Catalogue.Forms.Select(form => form.Word));
        Assert.Distinct(Catalogue.Forms.Select(form => form.Drop).OfType<int>());
        Assert.Distinct(Catalogue.Goals.Select(goal => (goal.IsOrder, goal.Number)));
    }

    [Fact]
    public void A_code_that_two_forms_share_is_named_with_both()
    {
        var fault = Assert.Throws<InvalidOperationException>(() => Catalogue.FormsBy<int>("number", _ => 96));
        Assert.Equal(
            $"the number 96 stands for both \"{Catalogue.Forms[0]}\" and \"{Catalogue.Forms[1]}\": "
            + "give one of them another", fault.Message);
    }

    private void PlayDeals(List<Deal> deals, RandomStream lot, ulong seed, bool atBothPaces)
    {
        var sketch = Deal.Sketch(deals, lot);
        try
        {
            var document = WithWires(LevelSketch.Read(sketch), lot);
            var report = Play(_coarse, document, deals, seed);
            if (atBothPaces)
                Assert.Equal(report, Play(_fine, document, deals, seed));
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"seed {seed}:\n{sketch}", fault);
        }
    }

    private static LevelReport Play(LevelPlayer player, LevelDocument document, List<Deal> deals, ulong seed)
    {
        var lot = new RandomStream(seed);
        var view = new ClearedOnce();
        var left = Moves;
        return player.Play(document, seed, level =>
        {
            level.View = view;
            CheckRest(level, deals);
            return left-- > 0 ? Tap(level, lot) : null;
        });
    }

    private static CellPlace? Tap(GamePlay level, RandomStream lot)
    {
        var panel = level.PanelPowers;
        if (!panel.IsPowerInUse && lot.Next(10) == 0)
        {
            panel.Lent = lot.Pick(Tools);
            panel.TriggerSelectedPower(panel.Lent.Value);
            return new CellPlace(0, 0);  // lost: the press has shut the board for a moment
        }

        var cells = level.Grid.UsableCells;
        var first = lot.Next(cells.Length);
        for (var i = 0; i < cells.Length; i++)
        {
            var cell = cells[(first + i) % cells.Length];
            if (panel.IsPowerInUse ? panel.CanStrike(cell) : MatchIndicator.IsMove(cell))
                return cell.Place;
        }

        Assert.True(panel.Armed is not null, $"no move is left in the level of seed {level.Seed}");
        return null;
    }

    private static void CheckRest(GamePlay level, List<Deal> deals)
    {
        Assert.True(level is { Input.IsOpen: true, Destruction.ProcessCnt: 0, Throws.InAir: 0, Gravity.HasAffectedColumns: false });
        var pieces = new HashSet<BoardPiece>();
        foreach (var cell in level.Grid.UsableCells)
        {
            if (cell.Piece is null ? cell.IsOpen && !IsShielded(cell) : !pieces.Add(cell.Piece))
                Assert.Fail($"{cell} is empty, or its piece stands twice");
            if (cell.Element is { IsGone: true })
                Assert.Fail($"{cell.Element} is gone and still there");
        }

        foreach (var element in level.Elements.All)
        {
            var isSeated = element.Form.Seat switch
            {
                Seat.Piece => element.Cell.Piece?.Element == element,
                Seat.Rider => element.Cell.Piece?.Rider == element,
                Seat.Cover when element.Traits.HitOnce != HitOnce.ACell =>
                    element.Cell.Cover == element && element.Cells.All(cell => cell.Cover == element),
                _ => true,
            };
            if (!isSeated || element.Layers < 0)
                Assert.Fail($"{element} is torn or lost");
        }

        if (!deals.Exists(deal => deal.LaysJelly))
            Assert.Equal(level.Goals.Left(GoalKind.Jelly), level.Grid.UsableCells.Sum(cell => cell.Jelly));
        foreach (var deal in deals)
            deal.Check?.Invoke(level);
    }

    // elements that stand, wires and entrances stop what falls, so that holes below them may stay
    private static bool IsShielded(BlockManager cell)
    {
        for (var above = cell; above is not null; above = above[Direction.Up])
        {
            if (above is { Element.Traits.Fall: Fall.Stops or Fall.AsBody } or { IsTeleportEntrance: true }
                || above.Wire(Direction.Up) is not null)
            {
                return true;
            }
        }

        return false;
    }

    private static LevelDocument WithWires(LevelDocument level, RandomStream lot) => level with
    {
        Colours = level.Colours with { Count = lot.Next(2, 7) },
        Wires = [.. Enumerable.Range(0, lot.Next(0, 5)).Select(_ => Wire(lot, level.Rows, level.Columns))],
    };

    private static LevelWire Wire(RandomStream lot, int rows, int columns)
    {
        var isUpright = lot.Next(2) == 0;
        var first = new CellPlace(lot.Next(rows - 1), lot.Next(columns - 1));
        var second = isUpright ? first with { Column = first.Column + 1 } : first with { Row = first.Row + 1 };
        return new LevelWire(first, second, lot.Next(3) > 0, lot.Next(1, 4));
    }

    private sealed class ClearedOnce : IBoardView
    {
        private CellSet _cleared;

        void IBoardView.BoardSettled() => _cleared = default;

        void IBoardView.PiecePut(BoardPiece piece, BlockManager cell) => _cleared.Remove(cell);

        void IBoardView.PieceCleared(BoardPiece piece, BlockManager cell, bool isOneOfMany) =>
            Assert.True(_cleared.Add(cell), $"{cell} is cleared twice");
    }
}
