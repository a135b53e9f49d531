using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests;

/// <summary>What must hold after every move of any level, tried on many levels drawn by lot.</summary>
public sealed class RandomLevelTests
{
    private const int Levels = 5000;
    private const int Moves = 20;

    private static readonly PanelPower[] Tools =
        [PanelPower.Hammer, PanelPower.HorizontalRocket, PanelPower.VerticalRocket, PanelPower.Swap];

    [Fact]
    public void Every_move_ends_with_a_full_still_board_and_the_player_on()
    {
        var (fine, coarse) = (new LevelPlayer(1.0 / 60), new LevelPlayer());
        for (ulong seed = 0; seed < Levels; seed++)
        {
            var document = Draw(new RandomStream(seed));
            var report = Play(coarse, document, seed);
            if (seed % 10 == 0)
                Assert.Equal(report, Play(fine, document, seed));
        }
    }

    private static LevelReport Play(LevelPlayer player, LevelDocument document, ulong seed)
    {
        var lot = new RandomStream(seed);
        var view = new ClearedOnce();
        var left = Moves;
        return player.Play(document, seed, level =>
        {
            level.View = view;
            CheckRest(level, seed);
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
            if (panel.IsPowerInUse ? panel.CanStrike(cell) : cell.HasPower || (cell.IsOpen && level.Groups.GroupOf(cell).Count > 1))
                return cell.Place;
        }

        Assert.True(panel.IsPowerInUse, $"no move is left in the level of seed {level.Seed}");
        return null;
    }

    private static void CheckRest(GamePlay level, ulong seed)
    {
        Assert.True(level.Input.IsOpen && level.Destruction.ProcessCnt == 0 && !level.Gravity.HasAffectedColumns);
        foreach (var cell in level.Grid.UsableCells)
        {
            if (cell is { IsOpen: true, Piece: null } && !IsShielded(cell))
                Assert.Fail($"{cell} is empty, seed {seed}");
        }

        foreach (var goal in level.Goals.Counters)
            Assert.Equal(goal.Left, OnBoard(level, goal.Kind));
    }

    private static int OnBoard(GamePlay level, GoalKind kind) => level.Grid.UsableCells.Sum(cell => kind switch
    {
        GoalKind.Jelly => cell.Jelly,
        GoalKind.Ingredients => cell.Piece is { Kind: PieceKind.Ingredient } ? 1 : 0,
        _ => cell.Cover is CellCover.Coconut or CellCover.Walnut ? cell.Layers : 0,
    });

    // covered cells, wires and entrances stop what falls, so that holes below them may stay
    private static bool IsShielded(BlockManager cell)
    {
        for (var above = cell; above is not null; above = above[Direction.Up])
        {
            if (above is { IsPlayable: true, IsOpen: false } or { IsTeleportEntrance: true }
                || above.Wire(Direction.Up) is not null)
            {
                return true;
            }
        }

        return false;
    }

    private static LevelDocument Draw(RandomStream lot)
    {
        const string letters = "oooooooooooooooooooo...jjJJcCwWxXlVHBRi";
        var (rows, columns) = (lot.Next(3, 10), lot.Next(3, 10));
        var text = string.Concat(Enumerable.Range(0, rows * columns).Select(
            i => (i > 0 && i % columns == 0 ? "\n" : "") + letters[lot.Next(letters.Length)]));
        var document = TestLevel.Document(text, moves: lot.Next(2) == 0 ? null : lot.Next(5, 60));
        return document with
        {
            Goals = new LevelGoals
            {
                Score = 1000000,
                Jelly = document.Cells.Sum(cell => cell.Cell.Jelly),
                Nuts = document.Cells.Sum(cell => cell.Cell.Nuts),
                Ingredients = new(text.Count(letter => letter == 'i'), [new(rows - 1, 0), new(rows - 1, columns - 1)], []),
            },
            FromTop = [new(new PieceCode(Power: PowerKind.Rainbow), 2, [3, 5], [])],
            Colours = new LevelColours(lot.Next(2, 7), [], []),
            Wires = [.. Enumerable.Range(0, lot.Next(0, 5)).Select(_ => Wire(lot, rows, columns))],
            Teleporters = lot.Next(4) > 0 ? [] : [new(new(rows - 1, 0), new(0, 1)), new(new(rows - 1, 1), new(0, 2))],
        };
    }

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

        void IBoardView.PieceCleared(BoardPiece piece, BlockManager cell, bool isOneOfMany) =>
            Assert.True(_cleared.Add(cell), $"{cell} is cleared twice");
    }
}
