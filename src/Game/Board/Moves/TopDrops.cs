using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Board.Moves;

/// <summary>
/// What the level lets drop in from above beside ordinary pieces. Each move makes some streams due; the new pieces of the
/// next fall become what is due, at most one of a kind in each move.
/// </summary>
internal sealed class TopDrops
{
    private readonly GamePlay _level;
    private readonly Stream[] _streams;
    private readonly List<Stream> _due = [];
    private readonly List<PieceCode> _doneInMove = [];

    public TopDrops(GamePlay level)
    {
        _level = level;
        _streams = [.. level.Document.FromTop.Select(stream => new Stream(stream))];
    }

    /// <summary>A move begins: its streams become due.</summary>
    public void Schedule()
    {
        _doneInMove.Clear();
        foreach (var stream in _streams)
        {
            if (stream.IsDue(_level.MovesMade + 1) && !_due.Contains(stream))
                _due.Add(stream);
        }
    }

    /// <summary>What a piece becomes that comes in at this cell; nothing for an ordinary one.</summary>
    public PieceCode? FromTopCandySelection(BlockManager cell)
    {
        if (_streams.Length == 0)
            return null;
        ForceIngredient();
        foreach (var stream in _due)
        {
            var drop = stream.Setting.Drop;
            if (_doneInMove.Contains(drop) || !CanEnter(stream, cell.Column))
                continue;
            _doneInMove.Add(drop);
            stream.Left--;
            _due.Remove(stream);
            return drop;
        }

        return null;
    }

    // a level that asks for ingredients never goes without one
    private void ForceIngredient()
    {
        if (!IsIngredientMissing())
            return;
        var stream = Array.Find(_streams, stream => stream is { Setting.Drop.Kind: PieceKind.Ingredient, Left: > 0 });
        if (stream is not null && !_due.Contains(stream))
            _due.Insert(0, stream);
    }

    private bool IsIngredientMissing() =>
        _level.Goals.Counters.Any(goal => goal is { Kind: GoalKind.Ingredients, Left: > 0 })
        && !_level.Grid.UsableCells.Any(cell => cell.Piece is { Kind: PieceKind.Ingredient });

    private bool CanEnter(Stream stream, int column)
    {
        if (stream.Setting.Drop.Kind != PieceKind.Ingredient)
            return stream.Setting.Columns.Count == 0 || stream.Setting.Columns.Contains(column);
        return _level.Document.Goals.Ingredients?.EntryColumns.Contains(column) == true
            || (_level.Ingredients.HasExit(column) && IsIngredientMissing());
    }

    private sealed class Stream(TopStream setting)
    {
        private int _interval;

        public TopStream Setting { get; } = setting;

        public int Left { get; set; } = setting.Count;

        // intervals are used one after another, the last one for good
        public bool IsDue(int move)
        {
            var interval = Setting.Intervals[_interval];
            if (Left <= 0 || interval == 0 || move % interval != 0)
                return false;
            _interval = Math.Min(_interval + 1, Setting.Intervals.Count - 1);
            return true;
        }
    }
}
