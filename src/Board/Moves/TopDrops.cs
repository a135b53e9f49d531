using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Moves;

/// <summary>
/// What the level lets drop in from above beside ordinary pieces. Each move makes some streams due; the new pieces of
/// the next fall become what is due, at most one of a kind in each move, unless that kind comes in bunches.
/// </summary>
internal sealed class TopDrops
{
    private readonly GamePlay _level;
    private readonly Stream[] _streams;
    private readonly Stream[] _forcible;
    private readonly List<Stream> _due = [];
    private readonly List<Stream> _missing = [];

    public TopDrops(GamePlay level)
    {
        _level = level;
        _streams = [.. level.Document.FromTop.Select(stream => new Stream(stream))];
        _forcible =
        [
            .. _streams.Where(stream => stream.Kind is { Drops: not DropRule.WhenDue })
                .OrderBy(stream => stream.Setting.ForcedTurn),
        ];
    }

    /// <summary>Sees what is due in the next move.</summary>
    public void Schedule()
    {
        foreach (var stream in _streams)
        {
            if (!_due.Contains(stream) && stream.Left > 0 && stream.Intervals.ComesDue(_level.MovesMade + 1))
                _due.Add(stream);
        }
    }

    /// <summary>Lets one element drop in before all else, beyond what the level plans.</summary>
    /// <param name="form">What it is to be.</param>
    /// <param name="count">Its <see cref="Origin.Count"/>, if its form drops with one.</param>
    public void Bring(Form form, int count = 1) =>
        _due.Insert(0, new Stream(new TopStream(PieceCode.Of(form), 1, [0], []) { Bunches = [count] }));

    /// <summary>
    /// What a piece becomes that comes in at this cell, with the count that it brings; nothing for an ordinary one.
    /// </summary>
    public (PieceCode Piece, int? Count)? FromTopCandySelection(BlockManager cell)
    {
        if (_streams.Length == 0 && _due.Count == 0)
            return null;
        ForceMissing();
        var move = _level.Move;
        if (move.Bunch.Left > 0 && move.Bunch.Stream.Allows(cell.Column))
        {
            move.Bunch.Left--;
            return (move.Bunch.Piece, null);
        }

        PutFirst(cell);
        foreach (var stream in _due)
        {
            var setting = stream.Setting;
            if (move.Dropped.Contains(setting.Drop)
                || !(stream.Kind?.CanEnter(_level, setting, cell) ?? setting.Allows(cell.Column)))
                continue;
            move.Dropped.Add(setting.Drop);
            _due.Remove(stream);
            return Drop(stream);
        }

        return null;
    }

    private (PieceCode Piece, int? Count) Drop(Stream stream)
    {
        var piece = stream.Setting.Drop;
        if (piece.SameColourGroup > 0)
            piece = new PieceCode(Colour: _level.Host.Rules.Pick(_level.Colours.ColorComb));
        stream.Left--;
        var count = stream.Bunches.Take();
        if (piece.Form is { DropsWithCount: true })
            return (piece, count);
        if (stream.Setting.Bunches.Count > 0 && piece != default)
            _level.Move.Bunch = (piece, stream.Setting, Math.Min(count, TopStream.LargestBunch) - 1);
        return (piece, null);
    }

    // a level never goes without what it asks for; of several streams of that kind one is drawn, and it is put before
    // all that is due already
    private void ForceMissing()
    {
        foreach (var stream in _forcible)
        {
            var turn = stream.Setting.ForcedTurn;
            if (stream.Left <= 0 || IsDue(turn) || !stream.Kind!.IsMissing(_level))
                continue;
            _missing.Clear();
            foreach (var other in _forcible)
            {
                if (other.Left > 0 && other.Setting.ForcedTurn == turn)
                    _missing.Add(other);
            }

            _due.Insert(0, _missing.Count == 1 ? stream : _level.Host.Rules.Pick(_missing));
        }
    }

    private void PutFirst(BlockManager cell)
    {
        foreach (var stream in _forcible)
        {
            if (stream.Kind!.GoesFirst(_level, cell) && _due.Remove(stream))
                _due.Insert(0, stream);
        }
    }

    private bool IsDue(int forcedTurn)
    {
        foreach (var stream in _due)
        {
            if (stream.Setting.ForcedTurn == forcedTurn)
                return true;
        }

        return false;
    }

    private sealed class Stream(TopStream setting)
    {
        public TopStream Setting { get; } = setting;

        public ElementKind? Kind { get; } = setting.Drop.Form?.Kind;

        public Series Intervals { get; } = new(setting.Intervals);

        public Series Bunches { get; } = new(setting.Bunches is [] ? [1] : setting.Bunches);

        public int Left { get; set; } = setting.Count;
    }
}
