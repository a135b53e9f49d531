using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Moves;

/// <summary>
/// What the level lets drop in from above beside ordinary pieces. Each move makes some streams due; the new pieces of the
/// next fall become what is due, at most one of a kind in each move, unless that kind comes in bunches.
/// </summary>
internal sealed class TopDrops
{
    private readonly GamePlay _level;
    private readonly Stream[] _streams;
    private readonly List<Stream> _due = [];

    public TopDrops(GamePlay level)
    {
        _level = level;
        _streams = [.. level.Document.FromTop.Select(stream => new Stream(stream))];
    }

    /// <summary>Sees what is due in the next move.</summary>
    public void Schedule()
    {
        foreach (var stream in _streams)
        {
            if (!_due.Contains(stream) && stream.ComesDue(_level.MovesMade + 1))
                _due.Insert(stream.IsIngredient ? 0 : _due.Count, stream);
        }
    }

    /// <summary>What a piece becomes that comes in at this cell; nothing for an ordinary one.</summary>
    public PieceCode? FromTopCandySelection(BlockManager cell)
    {
        if (_streams.Length == 0)
            return null;
        ForceIngredient();
        var move = _level.Move;
        if (move.Bunch.Left > 0 && IsAmong(move.Bunch.Columns, cell.Column))
        {
            move.Bunch.Left--;
            return move.Bunch.Piece;
        }

        foreach (var stream in _due)
        {
            if (move.Dropped.Contains(stream.Setting.Drop) || !CanEnter(stream, cell.Column))
                continue;
            move.Dropped.Add(stream.Setting.Drop);
            _due.Remove(stream);
            return Drop(stream);
        }

        return null;
    }

    private static bool IsAmong(IReadOnlyList<int> columns, int column) => columns.Count == 0 || columns.Contains(column);

    private PieceCode Drop(Stream stream)
    {
        var piece = stream.Setting.Drop;
        if (piece.SameColourGroup > 0)
            piece = new PieceCode(Colour: _level.Host.Rules.Pick(_level.Colours.ColorComb));
        var count = stream.Take();
        if (count > 1)
            _level.Move.Bunch = (piece, stream.Setting.Columns, count - 1);
        return piece;
    }

    // a level that asks for ingredients never goes without one
    private void ForceIngredient()
    {
        if (!IsIngredientMissing())
            return;
        var stream = Array.Find(_streams, stream => stream is { IsIngredient: true, Left: > 0 });
        if (stream is not null && !_due.Contains(stream))
            _due.Insert(0, stream);
    }

    private bool IsIngredientMissing() =>
        _level.Goals.CounterOf(GoalKind.Ingredients) is { Left: > 0 }
        && !_level.Grid.UsableCells.Any(cell => cell.Piece is { Kind: PieceKind.Ingredient });

    private bool CanEnter(Stream stream, int column)
    {
        if (!stream.IsIngredient)
            return IsAmong(stream.Setting.Columns, column);
        return _level.Document.Goals.Ingredients?.EntryColumns.Contains(column) == true
            || (_level.Ingredients.HasExit(column) && IsIngredientMissing());
    }

    private sealed class Stream(TopStream setting)
    {
        private readonly Series _intervals = new(setting.Intervals);
        private readonly Series _bunches = new(setting.Bunches);

        public TopStream Setting { get; } = setting;

        public bool IsIngredient { get; } = setting.Drop.Kind == PieceKind.Ingredient;

        public int Left { get; private set; } = setting.Count;

        public bool ComesDue(int move)
        {
            if (Left <= 0 || _intervals.Current == 0 || move % _intervals.Current != 0)
                return false;
            _intervals.GoOn();
            return true;
        }

        /// <summary>Lets one drop and says how many pieces it brings.</summary>
        public int Take()
        {
            Left--;
            var count = _bunches.Current;
            _bunches.GoOn();
            return count;
        }
    }

    /// <summary>Numbers that are used one after another, the last one for good.</summary>
    private sealed class Series(IReadOnlyList<int> numbers)
    {
        private int _at;

        public int Current => numbers[_at];

        public void GoOn() => _at = Math.Min(_at + 1, numbers.Count - 1);
    }
}
