using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Board.View;

// Rockets, bombs, rainbows, what they do together, and the powers of the panel.
public sealed partial class BoardView
{
    // all bolts of a rainbow strike within one run of sparks
    private const double SparkTime = 1;

    // two rainbows: their wave sets out, lights all pieces, and they burst together when the last is lit
    private const double WaveAfter = 1;
    private const double BurstAfter = WaveAfter + 1.3;
    private const double BurstGap = 0.04;

    private double _sparksEnd;
    private double _burst;
    private BlockManager? _firstPick;

    void IBoardView.PowerFired(BoardPiece piece, BlockManager cell)
    {
        _touching.Clear();
        if (piece.Power == PowerKind.Bomb)
            AwaitRocket(cell);
        if (piece.Power != PowerKind.Rainbow)
        {
            Make(piece, Gesture.Tremble, piece.Power == PowerKind.Bomb ? 0.1f : 0.25f);
            return;
        }

        Make(piece, Gesture.Whirl, 1.7f);
        Hear("rainbow_start");
        Play("rainbow_single", cell);
    }

    void IBoardView.RocketFlew(BlockManager from, Direction side, bool isTool)
    {
        Hear(_level.Bonus.CanSkip ? "RocketFirePowerRemainingMoves" : "RocketFirePower");
        var steps = 0;
        for (var cell = from; cell is not null; cell = cell[side])
        {
            Reach(cell, steps++ / RocketLayer.Speed);
            if (cell.EndsLines)
                break;
        }

        _rockets.Fly(Grid.PlaceOf(from), side, steps, isTool);
        var isUpright = side is Direction.Up or Direction.Down;
        Play(!isTool ? "rocket-blast" : isUpright ? "rocket-blast-V" : "rocket-blast-H", from);
    }

    void IBoardView.LightningStruck(BlockManager rainbow, BlockManager target)
    {
        if (Host.Clock.Game >= _sparksEnd)
        {
            _sparksEnd = Host.Clock.Game + SparkTime;
            Hear("rainbow_spark");
        }

        var colour = rainbow.Piece?.Colour ?? target.Piece?.Colour ?? PieceColour.None;
        _bolts.Strike(Grid.PlaceOf(rainbow), Grid.PlaceOf(target), PieceLooks.Hues[(int)colour]);
        Make(target.Piece, Gesture.Tremble, 1.6f);
        Play("rainbow_strike", target);
    }

    void IBoardView.PowersGathered(IReadOnlyList<BlockManager> powers, BlockManager onto, double seconds)
    {
        Hear("PowersComboGenerateSound");
        _touching.Clear();
        foreach (var cell in powers)
        {
            Send(cell.Piece, onto, seconds, Ease.InCubic);
            Make(cell.Piece, Gesture.Tremble, (float)seconds);
        }
    }

    void IBoardView.PowersCombined(Combination combination, BlockManager cell, BlockManager other)
    {
        _combination = combination;
        _display.ShowCombination();
        Shake(0.05f, 0.3);
        _combos.Begin(
            combination, _looks.PictureOf(cell.Piece!.Power), _looks.PictureOf(other.Piece!.Power), Grid.PlaceOf(cell));
        Vanish(cell.Piece);
        Vanish(other.Piece);
        switch (combination)
        {
            case Combination.Rockets:
                Play("combo_rockets", cell);
                break;
            case Combination.RocketAndBomb:
                Hear("ComboRocketBombPower");
                Play("combo_roc+bomb", cell);
                After(1.15, () => Shake(0.16f, 0.5));
                break;
            case Combination.Bombs:
                Hear("ComboBombBombPower");
                Play("combo_bomb+bomb", cell);
                After(0.9, () => ExplodeWidely(cell));
                break;
            case Combination.Rainbows:
                Hear("rainbow_2_start");
                _effects.Play(this, "rainbow+rainbow", Object.WorldPosition);
                _burst = Host.Clock.Game + BurstAfter;
                After(WaveAfter, () =>
                {
                    Hear("rainbow_2_spark");
                    _effects.Play(this, "rainbow_blast", Object.WorldPosition);
                    Shake(0.05f, 1.2);
                });
                After(BurstAfter - 0.85, () => _effects.Play(this, "rainbow+rainbow", Object.WorldPosition));
                After(BurstAfter, () =>
                {
                    Hear("rainbow_2_blast");
                    _effects.Play(this, "rainbow_burst", Object.WorldPosition);
                    Shake(0.2f, 0.6);
                });
                break;
            default:
                Hear("rainbow_start");
                Play("rainbow_single", cell);
                break;
        }
    }

    void IBoardView.WavePassed(BlockManager cell, BlockManager centre)
    {
        if (cell.Piece is not { } piece)
            return;
        var away = Grid.PlaceOf(cell) - Grid.PlaceOf(centre);
        if (cell == centre || piece.Element is { Traits.Fall: not Fall.Falls })
            Make(piece, Gesture.Push);
        else
            Make(piece, Gesture.Ride, MathF.Atan2(away.Y, away.X));
        var left = _burst - Host.Clock.Game + away.Length() * BurstGap;
        Reach(cell, left);
        if (piece.Element is null && _pieces.TryGetValue(piece, out var thing))
            thing.LightUp(left);
    }

    void IBoardView.PanelPowerArmed(PanelPower power)
    {
        StopHint();
        foreach (var cell in Grid.UsableCells)
        {
            if (!_level.PanelPowers.CanStrike(cell))
                continue;
            var phase = cell.Row * 0.7f + cell.Column * 1.3f;
            Make(cell.Piece, Gesture.Sway, phase);

            // what lies over several cells is too heavy for that
            if (cell.Cover is { Cells.Count: 0, Figure.Holder: { } cover })
            {
                cover.Make(Gesture.Sway, phase);
                Start(cover);
            }
        }

        _display.ShowPowers();
    }

    void IBoardView.PanelPowerStruck(PanelPower power, BlockManager cell)
    {
        StopSwaying();
        switch (power)
        {
            case PanelPower.Hammer:
                _tools.Swing(Grid.PlaceOf(cell));
                After(0.27, () => Hear("scoopPower")); // it swishes before it hits
                After(0.4, () =>
                {
                    Play("hammer", cell);
                    _display.ShowPowers();
                    Shake(0.07f, 0.25);
                });
                break;
            case PanelPower.HorizontalRocket or PanelPower.VerticalRocket:
                Hear("jarGeneratePower");
                _tools.Ready(power, Grid.PlaceOf(cell));
                _display.ShowPowers();
                break;
            default:
                if (power == PanelPower.Swap)
                {
                    Hold(_firstPick);
                    Hold(cell);
                }

                Hear("TapSound");
                Play("swap_select_particles", cell);
                _display.ShowPowers();
                break;
        }
    }

    void IBoardView.PanelPowerDone(PanelPower power)
    {
        StopSwaying();
        _display.ShowPowers();
        RestartHint();
    }

    void IBoardView.PanelPowerMissing(PanelPower power) => _display.OfferPower(power);

    void IBoardView.SwapPicked(BlockManager cell)
    {
        Hear("TapSound");
        Play("swap_select_particles", cell);
        _firstPick = cell;
        Hold(cell);
        _hint.Show([cell]);
    }

    void IBoardView.PiecesSwapped(BlockManager first, BlockManager second, double seconds)
    {
        Hear("swapPower");
        _hint.Hide();
        Trade(first, -1);
        Trade(second, 1);

        void Trade(BlockManager to, float bow)
        {
            if (!_pieces.TryGetValue(to.Piece!, out var thing))
                return;
            thing.SetSiblingIndex(int.MaxValue);
            thing.Go(Grid.PlaceOf(to), seconds, Ease.InOutSine, bow);
            thing.Make(Gesture.Fly, (float)seconds);
            Start(thing);
        }
    }

    void IBoardView.BoardJolted() => Shake(0.03f, 0.1);

    void IBoardView.ShufflePowerRose()
    {
        StopHint();
        Hear("Shuffle_electric_Line");
        _rise.Begin();
        foreach (var cell in Grid.UsableCells)
            Make(cell.Piece, Gesture.Turn, 0.6f, RiseLayer.Time * (Grid.Rows - cell.Row) / (Grid.Rows + 1));
    }

    void IBoardView.ShuffleRefused() => _display.RefuseShuffle();

    private void StopSwaying()
    {
        foreach (var piece in _pieces.Values)
        {
            piece.Calm();
            piece.Hand = null;
        }

        foreach (var cell in Grid.UsableCells)
            cell.Cover?.Figure?.Holder.Calm();
    }

    private void Hold(BlockManager? cell)
    {
        Make(cell?.Piece, Gesture.Held);
        if (cell?.Piece is { } piece && _pieces.TryGetValue(piece, out var thing))
            thing.Hand = Host.Assets.Sprite("ui/hand");
    }

    private void Make(BoardPiece? piece, Gesture gesture, float strength = 1, double delay = 0)
    {
        if (piece is null || !_pieces.TryGetValue(piece, out var thing))
            return;
        thing.Make(gesture, strength, delay);
        Start(thing);
    }

    // seen elsewhere until it is cleared
    private void Vanish(BoardPiece piece)
    {
        if (_pieces.TryGetValue(piece, out var thing))
            (thing.Picture, thing.Mark, thing.Fuse) = (null, null, null);
    }

    /// <summary>
    /// Notes when a blast gets to a cell: the rules clear all cells at once, the picture one after the other.
    /// </summary>
    private void Reach(BlockManager cell, double delay) => _reached[cell.Index] = Host.Clock.Game + delay;

    // a bomb goes off when the rocket that hits it is there, and takes what lies around it then
    private void AwaitRocket(BlockManager bomb)
    {
        var time = _reached[bomb.Index];
        if (time <= Host.Clock.Game)
            return;
        foreach (var cell in Grid.UsableCells)
        {
            if (Math.Abs(cell.Row - bomb.Row) <= 1 && Math.Abs(cell.Column - bomb.Column) <= 1)
                _reached[cell.Index] = Math.Max(_reached[cell.Index], time);
        }
    }

    private void Explode(BlockManager cell, double delay)
    {
        if (delay > 0)
            After(delay, () => Explode(cell));
        else
            Explode(cell);
    }

    private void Explode(BlockManager cell)
    {
        Hear(_level.Bonus.CanSkip ? "NormalBombPowerRemainingMoves" : "NormalBombPower");
        Play("bomb_blast", cell);
        Shake(0.09f, 0.35);
    }

    // a rainbow ends in its own colour
    private void Bloom(BlockManager cell, PieceColour colour)
    {
        Hear("rainbow_blast");
        Play($"rainbow_end-{Math.Clamp((int)colour, 1, 6)}", cell);
        Shake(0.06f, 0.3);
    }

    private void ExplodeWidely(BlockManager centre)
    {
        Play("bomb_blast-big", centre);
        Shake(0.2f, 0.6);
        foreach (var cell in Grid.UsableCells)
            Reach(cell, Vector2.Distance(Grid.PlaceOf(cell), Grid.PlaceOf(centre)) * 0.05);
    }

    private void Shake(float strength, double seconds) =>
        Object.Shake(new Vector2(strength, strength * 0.7f) * Object.Scale.X, seconds, swings: (int)(seconds * 22));
}
