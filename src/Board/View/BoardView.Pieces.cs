using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Board.View;

// How pieces come, fall, gather and go.
public sealed partial class BoardView
{
    // seconds from pop to pop, as far as they lie apart
    private const double PopGap = 0.035;
    private const int MostWiresHeard = 3;

    // from so many pieces on a tap is celebrated, from so many greatly
    private const int Harvest = 12;
    private const int GreatHarvest = 25;

    private readonly double[] _reached;
    private readonly (float Foot, float Head)[][] _gaps;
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
        thing.Gaps = _gaps[cell.Column];
        thing.Fall(Grid.PlaceOf(cell), seconds);
        Start(thing);
    }

    void IBoardView.PieceFell(BoardPiece piece, BlockManager from, BlockManager to, double seconds)
    {
        if (!_pieces.TryGetValue(piece, out var thing))
            return;
        thing.Gaps = from.Column == to.Column ? _gaps[to.Column] : [];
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
        StopHint();
        Hear("ShuffleClip");
        Send(piece, to, seconds, Ease.InOutSine);
    }

    void IBoardView.GroupGathered(IReadOnlyList<BlockManager> group, BlockManager onto, PowerKind power, double seconds)
    {
        Hear(power == PowerKind.Rainbow ? "RainbowPowerGenerate" : "RocketBombPowerGenerate");
        foreach (var cell in group)
        {
            if (!Targets.IsPlain(cell) || !_pieces.TryGetValue(cell.Piece!, out var thing))
                continue;
            Stir(cell);
            thing.Badge = null;
            thing.Go(Grid.PlaceOf(onto), seconds, Ease.InCubic);
            thing.Make(cell == onto ? Gesture.Tremble : Gesture.Gather, (float)seconds);
            Start(thing);
        }

        Play("Candy_Shine", onto);
        if (group.Count >= Harvest)
            Celebrate(group, onto, seconds);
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
        Dress(thing, piece);
        thing.Badge = null;
        thing.Make(Gesture.Appear);
        Start(thing);
        if (!_level.Bonus.CanSkip || piece.Power != PowerKind.HorizontalRocket)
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
        {
            delay = Vector2.Distance(Grid.PlaceOf(tapped), Grid.PlaceOf(cell)) * PopGap;
            Stir(cell);
        }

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

    void IBoardView.PiecePut(BoardPiece piece, BlockManager cell)
    {
        var thing = Add(piece, cell);
        thing.Put(Grid.PlaceOf(cell));
        Make(piece, Gesture.Appear, 1, TimeAt(cell) - Host.Clock.Game);
        if (piece.Power != PowerKind.None)
            Play("power_generate", cell);
    }

    void IBoardView.PieceRecoloured(BoardPiece piece, BlockManager cell)
    {
        if (!_pieces.TryGetValue(piece, out var thing))
            return;
        Dress(thing, piece);
        Make(piece, Gesture.Push);
        _splashes.Add(Grid.PlaceOf(cell), PieceLooks.Hues[(int)piece.Colour], Host.Clock.Game, isLight: true);
    }

    void IBoardView.PiecesTraded(BlockManager first, BlockManager second, double seconds, float bow)
    {
        Hop(first, seconds, 0);
        Hop(second, seconds, bow);
    }

    bool IBoardView.PieceCollected(BoardPiece piece, BlockManager cell, OrderManager order)
    {
        var delay = Math.Max(0, _reached[cell.Index] - Host.Clock.Game);
        Hear("collectableJellyObject");
        _flights.Send(_looks.PictureOf(piece), Grid.PlaceOf(cell), Goal(order.Kind), delay, order.Kind);
        return true;
    }

    void IBoardView.TapRefused(BlockManager cell, double seconds)
    {
        if (cell is { IsOpen: true, Piece: null, Jelly: 0 })
            return;
        var place = Grid.PlaceOf(cell);
        if (cell.Cover is { Figure: { } figure, Shape: var shape })
        {
            figure.Holder.Make(Gesture.Wobble, 1f / shape.Rows);
            Start(figure.Holder);
            // the middle of a crooked shape may lie beside it
            if (shape.Cells.Count == shape.Rows * shape.Columns)
                place = figure.Place;
        }

        Hear("ObjectShake");
        _effects.Play(this, "WrongBadge", Object.ToWorld(place));
        Make(cell.Piece, Gesture.Refuse);
        if (cell is { IsOpen: true, Piece: not null })
            RestartHint();
    }

    void IBoardView.WireHit(StickManager wire)
    {
        _wires.Hit(wire);
        if (wire.IsBreakable)
            HearFirst("MultiColorStickBreak", MostWiresHeard);
        _effects.Play(
            this, wire.IsBreakable ? "5_layer_stick_sticks" : "sparkel", Object.ToWorld(_wires.PlaceOf(wire)));
    }

    private (float Foot, float Head)[] GapsOf(int column)
    {
        var gaps = new List<(float Foot, float Head)>();
        for (var row = 0; row < Grid.Rows; row++)
        {
            if (Grid[row, column].IsPlayable)
                continue;
            var middle = Grid.PlaceOf(Grid[row, column]).Y;
            var isLonger = gaps.Count > 0 && gaps[^1].Foot == middle + 0.5f;
            if (isLonger)
                gaps[^1] = (middle - 0.5f, gaps[^1].Head);
            else
                gaps.Add((middle - 0.5f, middle + 0.5f));
        }

        return [.. gaps];
    }

    // the new power sends out a ring, which leaves juice where the pieces stood
    private void Celebrate(IReadOnlyList<BlockManager> group, BlockManager onto, double seconds)
    {
        var colour = (int)onto.Piece!.Colour;
        foreach (var cell in group)
        {
            var away = Vector2.Distance(Grid.PlaceOf(cell), Grid.PlaceOf(onto));
            if (cell != onto && Targets.IsPlain(cell))
                _splashes.Add(Grid.PlaceOf(cell), PieceLooks.Hues[colour],
                    Host.Clock.Game + seconds + away * PopGap, isLight: true);
        }

        var isGreat = group.Count >= GreatHarvest;
        After(seconds, () =>
        {
            Hear(isGreat ? "harvest_great" : "harvest");
            Play(Name(isGreat ? "harvest_great-?" : "harvest-?", colour), onto);
            Shake(isGreat ? 0.12f : 0.05f, 0.35);
        });
    }

    private static void Stir(BlockManager cell)
    {
        foreach (var side in BlockManager.SpreadOrder)
            cell[side]?.Element?.Figure?.OnStirred();
    }

    private void Hop(BlockManager to, double seconds, float bow)
    {
        if (to.Piece is null || !_pieces.TryGetValue(to.Piece, out var thing))
            return;
        thing.SetSiblingIndex(int.MaxValue);
        if (seconds > 0)
        {
            thing.Go(Grid.PlaceOf(to), seconds, Ease.InOutSine, bow);
        }
        else
        {
            thing.Put(Grid.PlaceOf(to));
            thing.Make(Gesture.Appear);
        }

        Start(thing);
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
        if (Host.Clock.Game < _burst)
            return; // cleared, and seen until then
        if (_popped > 0 && IsAmongFirst(Match))
            Host.Sound.Play(_match, volume: 1, take: Math.Clamp(_popped, 2, 9) - 2);
        _popped = 0;
    }
}
