using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Board.View;

// How pieces come, fall, gather and go.
internal sealed partial class BoardView
{
    // seconds from pop to pop, as far as they lie apart
    private const double PopGap = 0.035;
    private const int MostWiresHeard = 3;

    private readonly double[] _reached;
    private readonly List<(double Time, BlockManager Cell, CellCover Cover)> _hits = new(16);
    private double _hitsShowIn;
    private int _popped;

    void IBoardView.PieceEntered(BoardPiece piece, BlockManager cell, BlockManager entry, int place, double seconds)
    {
        var thing = Add(piece, cell);
        var rim = Grid.PlaceOf(entry);
        var start = rim + new Vector2(0, place);
        // the piece below may still wait above the rim, too
        if (cell[Direction.Down]?.Piece is { } next && _pieces.TryGetValue(next, out var below))
            start.Y = Math.Max(start.Y, below.Rest.Y + 1);
        thing.Put(start);
        thing.Ceiling = rim.Y + 0.5f;
        thing.Fall(Grid.PlaceOf(cell), seconds);
        Start(thing);
    }

    void IBoardView.PieceFell(BoardPiece piece, BlockManager from, BlockManager to, double seconds)
    {
        if (!_pieces.TryGetValue(piece, out var thing))
            return;
        thing.Fall(Grid.PlaceOf(to), seconds);
        Start(thing);
    }

    void IBoardView.PieceTeleported(BoardPiece piece, IReadOnlyList<BlockManager> way, bool isNew, double seconds)
    {
        var start = Grid.PlaceOf(way[0]);
        var thing = isNew ? Add(piece, way[^1]) : _pieces[piece];
        thing.FallThrough(isNew ? start + Vector2.UnitY : start, seconds);
        if (isNew)
            thing.Ceiling = start.Y + 0.5f;
        for (var i = isNew ? 0 : 1; i < way.Count; i++)
            thing.AddStep(Grid.PlaceOf(way[i]));
        Start(thing);
    }

    void IBoardView.PieceMoved(BoardPiece piece, BlockManager to, double seconds)
    {
        Hear("ShuffleClip");
        Send(piece, to, seconds, Ease.InOutSine);
    }

    void IBoardView.GroupGathered(IReadOnlyList<BlockManager> group, BlockManager onto, PowerKind power, double seconds)
    {
        Hear(power == PowerKind.Rainbow ? "RainbowPowerGenerate" : "RocketBombPowerGenerate");
        foreach (var cell in group)
        {
            if (!cell.IsOpen || !_pieces.TryGetValue(cell.Piece!, out var thing))
                continue;
            thing.Badge = null;
            thing.Go(Grid.PlaceOf(onto), seconds, Ease.InCubic);
            thing.Make(cell == onto ? Gesture.Tremble : Gesture.Gather, (float)seconds);
            Start(thing);
        }

        Play("Candy_Shine", onto);
    }

    void IBoardView.PieceMerged(BoardPiece piece, BlockManager cell)
    {
        if (!_pieces.Remove(piece, out var thing))
            return;
        _moving.Remove(thing);
        _pool.Give(thing);
    }

    void IBoardView.PowerMade(BoardPiece piece, BlockManager cell)
    {
        if (!_pieces.TryGetValue(piece, out var thing))
            return;
        Dress(thing, piece, cell);
        thing.Badge = null;
        thing.Make(Gesture.Appear);
        Start(thing);
        Play("power_generate", cell);
        if (_level.Bonus.CanSkip || _combination is not null)
            Hear("remainingMoves_2");
    }

    void IBoardView.PieceCleared(BoardPiece piece, BlockManager cell, bool isOneOfMany)
    {
        if (!_pieces.Remove(piece, out var thing))
            return;
        var now = Host.Clock.Game;
        var delay = Math.Max(0, _reached[cell.Index] - now);
        if (delay == 0 && _level.Move.SelectedBlocks.Contains(cell) && _level.Move.Tapped is { } tapped)
            delay = Vector2.Distance(Grid.PlaceOf(tapped), Grid.PlaceOf(cell)) * PopGap;
        thing.Badge = null;
        thing.IsGoing = true;
        thing.Make(Gesture.Pop, 1, delay);
        Start(thing);
        _popped++;
        if (piece.Power == PowerKind.Bomb)
            Explode(cell, delay);
        else if (piece.Power == PowerKind.Rainbow)
            Bloom(cell, piece.Colour);
        _splashes.Add(Grid.PlaceOf(cell), PieceLooks.Hues[(int)piece.Colour], now + delay, isOneOfMany);
    }

    void IBoardView.IngredientLeft(BoardPiece piece, BlockManager exit)
    {
        if (!_pieces.Remove(piece, out var thing))
            return;
        // the rules don't wait until it has fallen all the way
        After(thing.FallLeft, () =>
        {
            After(FlightLayer.HopTime, () => Hear("ingredientCollect"));
            _flights.SendHopping(thing.Picture, Grid.PlaceOf(exit), Goal(GoalKind.Ingredients, null), GoalKind.Ingredients);
            _moving.Remove(thing);
            _pool.Give(thing);
        });
    }

    bool IBoardView.PieceCollected(BoardPiece piece, BlockManager cell, OrderManager order)
    {
        var delay = Math.Max(0, _reached[cell.Index] - Host.Clock.Game);
        Hear("collectableJellyObject");
        _flights.Send(_looks.PictureOf(piece, 0), Grid.PlaceOf(cell), Goal(GoalKind.Order, order), delay, GoalKind.Order, order);
        return true;
    }

    void IBoardView.TapRefused(BlockManager cell, double seconds)
    {
        Hear("ObjectShake");
        Play("WrongBadge", cell);
        if (cell.Cover != CellCover.None)
            _covers.Wobble(cell);
        Make(cell.Piece, Gesture.Refuse);
    }

    void IBoardView.HitsShowIn(double seconds) => _hitsShowIn = seconds;

    void IBoardView.CoverHit(BlockManager cell, CellCover cover) => Hit(cell, cover);

    void IBoardView.JellyCleared(BlockManager cell) => Hit(cell, CellCover.None);

    // the rules hit at once what a blast gets to a little later
    private void Hit(BlockManager cell, CellCover cover)
    {
        var now = Host.Clock.Game;
        var time = Math.Max(_reached[cell.Index], now + _hitsShowIn);
        if (time > now)
            _hits.Add((time, cell, cover));
        else
            ShowHit(cell, cover);
    }

    private void ShowHits(double until)
    {
        for (var i = 0; i < _hits.Count; i++)
        {
            var (time, cell, cover) = _hits[i];
            if (time > until)
                continue;
            _hits.RemoveAt(i--);
            ShowHit(cell, cover);
        }
    }

    private void ShowHit(BlockManager cell, CellCover cover)
    {
        if (cover == CellCover.None)
            ShowJelly(cell);
        else if (CoverRule.Of(cover)?.Look is { } look)
            ShowCover(cell, look);
    }

    private void ShowCover(BlockManager cell, CoverLook look)
    {
        Play(look.Effect, cell);
        HearFirst(look.Sounds[Math.Min(cell.Layers, look.Sounds.Count - 1)], look.MostHeard);
        _covers.Show(cell);
        if (cell.Piece is null || !_pieces.TryGetValue(cell.Piece, out var thing))
            return;
        SetCover(thing, cell);
        if (!cell.IsOpen)
            return;
        thing.Make(look.ShowsPiece ? Gesture.Push : Gesture.Appear);
        Start(thing);
    }

    private void ShowJelly(BlockManager cell)
    {
        _jelly.Show(cell);
        Play("bubble-jelly", cell);
        HearFirst(cell.Jelly > 0 ? "JellyLow" : "JellyHigh");
    }

    void IBoardView.WireHit(StickManager wire)
    {
        _wires.Hit(wire);
        if (wire.IsBreakable)
            HearFirst("MultiColorStickBreak", MostWiresHeard);
        _effects.Play(this, wire.IsBreakable ? "5_layer_stick_sticks" : "sparkel", Object.ToWorld(_wires.PlaceOf(wire)));
    }

    private void Send(BoardPiece? piece, BlockManager to, double seconds, Ease ease)
    {
        if (piece is null || !_pieces.TryGetValue(piece, out var thing))
            return;
        thing.Go(Grid.PlaceOf(to), seconds, ease);
        Start(thing);
    }

    // two pieces play the first take, nine the last: larger groups climb higher
    private void PlayMatchSound()
    {
        if (_popped > 0 && IsAmongFirst(Match))
            Host.Sound.Play(_match, volume: 1, take: Math.Clamp(_popped, 2, 9) - 2);
        _popped = 0;
    }
}
