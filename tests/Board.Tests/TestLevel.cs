using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Tests;

/// <summary>
/// A level on a board written as text, on a host of its own. A letter a cell: . gap, # wall, o any piece, 1-7 a colour,
/// _ an empty cell, j J jelly, c C coconut, w W walnut, x X cage of one or two layers, l a block of three; V H B R powers,
/// i an ingredient.
/// </summary>
internal sealed class TestLevel
{
    private TestLevel(GamePlay level) => Level = level;

    public GamePlay Level { get; }

    public GameHost Host => Level.Host;

    public int Score => Level.Score.LevelScore;

    /// <summary>
    /// Opens a level and lets it come to rest. The second text holds the pieces below covers and over jelly, where they
    /// matter.
    /// </summary>
    public static TestLevel Open(
        string cells, string? pieces = null, LevelGoals? goals = null, int? moves = 30, ulong seed = 1,
        IBoardView? view = null, int number = 1, ILevelProfile? profile = null, Func<LevelDocument, LevelDocument>? change = null,
        IEnumerable<PowerDetails>? boosters = null)
    {
        var document = Document(cells, pieces, goals, moves);
        var host = new GameHost();
        var level = new GamePlay(change?.Invoke(document) ?? document, seed, boosters)
        {
            Number = number,
            Profile = profile ?? new NoProfile(),
        };
        level.View = view ?? level.View;
        new GameObject(host.Root).Add(level);
        level.SetGamePlay();
        var test = new TestLevel(level);
        test.Rest();
        return test;
    }

    /// <summary>Opens a sketch, as a level's author draws it. One without goals can't be won.</summary>
    public static TestLevel Draw(string sketch, ulong seed = 1, IBoardView? view = null)
    {
        var drawn = LevelSketch.Read(sketch.Contains("goals ") ? sketch : $"goals 1000000 points\n{sketch}");
        return Open("o", seed: seed, view: view, change: _ => drawn);
    }

    public static LevelDocument Document(
        string cells, string? pieces = null, LevelGoals? goals = null, int? moves = 30)
    {
        var rows = Rows(cells);
        var colours = Rows(pieces ?? cells);
        return new LevelDocument
        {
            Rows = rows.Length,
            Columns = rows[0].Length,
            Cells = [.. rows.SelectMany((row, r) => row.Select((cell, c) => Cell(cell, colours[r][c])))],
            Moves = moves,
            StarScores = [10000, 30000, 50000],
            Colours = new LevelColours(6, [], []),
            Goals = goals ?? new LevelGoals { Score = 1000000 },
        };
    }

    /// <summary>A full board of plain cells with pieces of any colour.</summary>
    public static string Plain(int rows, int columns) =>
        string.Join('\n', Enumerable.Repeat(new string('o', columns), rows));

    public BlockManager Cell(int row, int column) => Level.Grid[row, column];

    /// <summary>Taps a cell and waits until the player is on again or the level has ended.</summary>
    public bool Tap(int row, int column)
    {
        var isMove = Level.Input.Tap(new CellPlace(row, column));
        Rest();
        return isMove;
    }

    /// <summary>Makes these cells blue, whatever has fallen there, and taps the first.</summary>
    /// <returns>The points of the move beyond those for each cleared piece.</returns>
    public int Clear(params (int Row, int Column)[] cells) => Clear(PieceColour.Blue, cells);

    /// <summary>The same in any colour. No other piece joins the group.</summary>
    public int Clear(PieceColour colour, params (int Row, int Column)[] cells)
    {
        foreach (var cell in Level.Grid.PlainCells)
            cell.Piece!.Colour = cells.Contains((cell.Row, cell.Column)) ? colour : PieceColour.Pink;
        return Points(() => Assert.True(Tap(cells[0].Row, cells[0].Column), "the tap is a move"));
    }

    /// <summary>Uses a power of the panel on a cell; returns the points as <see cref="Clear(ValueTuple{int, int}[])"/> does.</summary>
    public int Strike(PanelPower power, int row, int column) => Points(() =>
    {
        Level.PanelPowers.Lent = power;
        Level.PanelPowers.TriggerSelectedPower(power);
        Rest();
        Tap(row, column);
    });

    /// <summary>What is left of the goal that sketches call so.</summary>
    public int Left(string goal) => Level.Goals.Left(Catalogue.Goals.Single(kind => kind.Word == goal));

    public void Rest() => Assert.True(Host.RunUntil(() => Level.Outcome is not null
        || Level.TakesTaps), "the board comes to rest");

    /// <summary>Runs until something holds, and tells how much game time that took.</summary>
    public double SecondsUntil(Func<bool> holds)
    {
        var start = Host.Clock.Game;
        Assert.True(Host.RunUntil(holds));
        return Host.Clock.Game - start;
    }

    private int Points(Action play)
    {
        var (view, score, counter) = (Level.View, Score, new ClearedCounter());
        Level.View = counter;
        play();
        Level.View = view;
        return Score - score - 15 * counter.Cleared;
    }

    private sealed class ClearedCounter : IBoardView
    {
        public int Cleared { get; private set; }

        void IBoardView.PieceCleared(BoardPiece piece, BlockManager cell, bool isOneOfMany) => Cleared++;

        void IBoardView.GroupGathered(IReadOnlyList<BlockManager> group, BlockManager onto, PowerKind power, double seconds) =>
            Cleared += group.Count(Targets.IsPlain);
    }

    private sealed class NoProfile : ILevelProfile;

    private static string[] Rows(string text) =>
        [.. text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)];

    private static LevelCell Cell(char cell, char piece)
    {
        var code = cell switch
        {
            '.' => 0,
            '#' => 1,
            '_' => 47,
            'j' => 43,
            'J' => 42,
            'c' => 26,
            'C' => 23,
            'w' => 14,
            'W' => 11,
            'x' => 91,
            'X' => 94,
            'l' => 17,
            _ => 46,
        };
        var on = piece switch
        {
            >= '1' and <= '7' => piece - '0',
            'V' => 14,
            'H' => 13,
            'B' => 15,
            'R' => 8,
            'i' => 49,
            _ => 0,
        };
        return new LevelCell(CellCode.Find(code)!, PieceCode.Find(on));
    }
}
