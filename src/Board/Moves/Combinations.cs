using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Moves;

/// <summary>Fires two powers as one: what they reach together, in which time, and for how many points.</summary>
internal sealed class Combinations(GamePlay level)
{
    /// <summary>Two bombs clear all cells up to so many steps away.</summary>
    public const int ReachOfBombs = 4;

    private const double StrikeTime = 0.45;

    /// <param name="tapped">The cell where it goes off, with the stronger power if they differ.</param>
    /// <param name="other">The cell of the other power.</param>
    public IEnumerator<Wait> Fire(BlockManager tapped, BlockManager other)
    {
        var combination = Of(tapped.Piece!.Power, other.Piece!.Power);
        level.Score.AddScore(Points(combination), tapped);
        level.View.PowersCombined(combination, tapped, other);
        return combination switch
        {
            Combination.Rockets => FireRockets(tapped, other),
            Combination.RocketAndBomb => FireRocketAndBomb(tapped, other),
            Combination.Bombs => FireBombs(tapped, other),
            Combination.Rainbows => FireRainbows(tapped, other),
            _ => Convert(tapped, other),
        };
    }

    private static Combination Of(PowerKind stronger, PowerKind weaker) => (stronger, weaker) switch
    {
        (PowerKind.Rainbow, PowerKind.Rainbow) => Combination.Rainbows,
        (PowerKind.Rainbow, PowerKind.Bomb) => Combination.RainbowAndBomb,
        (PowerKind.Rainbow, _) => Combination.RainbowAndRocket,
        (PowerKind.Bomb, PowerKind.Bomb) => Combination.Bombs,
        (PowerKind.Bomb, _) => Combination.RocketAndBomb,
        _ => Combination.Rockets,
    };

    private static int Points(Combination combination) => combination switch
    {
        Combination.Rockets => 1250,
        Combination.RocketAndBomb => 2000,
        Combination.Bombs => 2250,
        Combination.RainbowAndRocket => 2500,
        Combination.RainbowAndBomb => 3000,
        _ => 5000,
    };

    private IEnumerator<Wait> FireRockets(BlockManager tapped, BlockManager other)
    {
        Spend(tapped, other);
        yield return Wait.Seconds(0.35);
        var reached = new List<BlockManager>();
        level.Blasts.Column(tapped, reached);
        level.Blasts.Row(tapped, reached);
        reached.SortFromBottom();
        yield return Wait.For(Clear(reached, other));
    }

    private IEnumerator<Wait> FireRocketAndBomb(BlockManager tapped, BlockManager other)
    {
        Spend(tapped, other);
        yield return Wait.Seconds(1.15);
        var reached = new List<BlockManager>();
        foreach (var line in new[] { tapped, tapped[Direction.Left], tapped[Direction.Right] })
        {
            if (line is not null)
                level.Blasts.Column(line, reached);
        }

        foreach (var line in new[] { tapped, tapped[Direction.Up], tapped[Direction.Down] })
        {
            if (line is not null)
                level.Blasts.Row(line, reached);
        }

        yield return Wait.Seconds(0.07);
        yield return Wait.For(Clear(reached, other));
    }

    private IEnumerator<Wait> FireBombs(BlockManager tapped, BlockManager other)
    {
        Spend(tapped, other);
        yield return Wait.Seconds(0.9);
        var reached = new List<BlockManager>();
        level.Blasts.Diamond(tapped, ReachOfBombs, reached);
        reached.SortFromBottom();
        yield return Wait.For(Clear(reached, other));
    }

    // the pieces of the rainbow's colour become powers one by one, then fire one by one
    private IEnumerator<Wait> Convert(BlockManager rainbow, BlockManager other)
    {
        var colour = rainbow.Piece!.Colour;
        var isBomb = other.Piece!.Power == PowerKind.Bomb;
        Spend(rainbow, other);
        var targets = level.Groups.AllOf(colour).ToList();
        yield return Wait.Seconds(0.3);
        foreach (var target in targets)
        {
            level.View.LightningStruck(rainbow, target);

            // what stays behind bars stays a piece: no group would open them around a power
            if (target.Cover is not { Layers: > 1 })
            {
                // counted now: in a moment it is a power
                level.Goals.UpdateCandyCounter(target.Piece!, target, canFly: false);
                level.BlastCounter.NoteConverted(target);
                var power = isBomb ? PowerKind.Bomb : level.Powers.DrawRocket();
                level.Destruction.Begin(Strike(target, power));
            }

            yield return Wait.Seconds(0.8 / targets.Count);
        }

        yield return Wait.For(Clear([rainbow], other));
        yield return Wait.Seconds(0.75);
        level.Host.Rules.Shuffle(targets);

        // a power under a wrapper comes free and waits for its own tap, unless another one reaches it
        var bare = targets.FindAll(target => target.Cover is not { Traits.LetsColourIn: true });
        foreach (var target in targets.Except(bare))
            level.Hits.DowngradeBlockEnergy(target, Hit.Power);
        level.Clearing.AddToMatchedBlock(bare, Hit.Power);
        foreach (var target in targets)
            level.Cycle.PreDowngradedBlocks.Remove(target);
        yield return Wait.For(level.Clearing.UpdateMatchBlocks(ClearMode.OneByOne));
    }

    private IEnumerator<Wait> Strike(BlockManager target, PowerKind power)
    {
        yield return Wait.Seconds(StrikeTime);
        level.Score.AddScore(power == PowerKind.Bomb ? 250 : 150, target, target.Piece!.Colour);
        level.Powers.AddPowerEffectToCandy(target, power);
    }

    // a wave runs out from the middle and clears every cell a second after it has passed
    private IEnumerator<Wait> FireRainbows(BlockManager tapped, BlockManager other)
    {
        foreach (var cell in new[] { tapped, other })
        {
            cell.Piece!.Power = PowerKind.None;
            level.Hits.DowngradeBlockEnergy(cell, Hit.Area);
            level.Destruction.DestroyThisCandy(cell, default);
        }

        foreach (var cell in level.Grid.UsableCells)
        {
            if (!cell.HasPower || cell.Piece!.Power != PowerKind.Rainbow)
                continue;
            level.Hits.DowngradeBlockEnergy(cell, Hit.Power);
            level.Destruction.DestroyThisCandy(cell, new Blow(SparesColour: true));
        }

        yield return Wait.Seconds(1);
        level.Destruction.Begin(SendWave(level.Grid[level.Grid.Rows / 2, level.Grid.Columns / 2]));
        yield return Wait.Seconds(1.8);
        yield return Wait.For(level.Clearing.UpdateMatchBlocks(ClearMode.AtOnce));
    }

    private IEnumerator<Wait> SendWave(BlockManager centre)
    {
        var passed = 0.0;
        foreach (var (cell, delay) in level.Grid.UsableCells.Select(cell => (cell, Delay(cell, centre)))
            .OrderBy(reached => reached.Item2))
        {
            if (delay > passed)
                yield return Wait.Seconds(delay - passed);
            passed = delay;
            level.Destruction.Begin(PassWave(cell, centre));
        }
    }

    // the wave is made of square rings; each sweeps along its sides from their middles
    private static double Delay(BlockManager cell, BlockManager centre)
    {
        var (rows, columns) = (Math.Abs(cell.Row - centre.Row), Math.Abs(cell.Column - centre.Column));
        var along = rows == 0 ? double.MaxValue : 0.15 * (rows - 1) + 0.02 * (columns + 1);
        var across = columns == 0 ? double.MaxValue : 0.15 * (columns - 1) + 0.02 * (rows + 1);
        return cell == centre ? 0 : Math.Min(along, across);
    }

    private IEnumerator<Wait> PassWave(BlockManager cell, BlockManager centre)
    {
        level.Hits.DowngradeBlockEnergy(cell, new Hit(HitSource.Wave));
        level.View.WavePassed(cell, centre);
        yield return Wait.Seconds(1);
        level.Destruction.DestroyThisCandy(cell, default);
    }

    private static void Spend(BlockManager tapped, BlockManager other)
    {
        tapped.Piece!.HasFired = true;
        other.Piece!.HasFired = true;
    }

    // the other power has flown to the tapped cell and goes with it, wherever it stood
    private GameTask Clear(List<BlockManager> cells, BlockManager other)
    {
        if (!cells.Contains(other))
            cells.Add(other);
        level.Clearing.AddToMatchedBlock(cells, Hit.Power);
        return level.Run(level.Clearing.UpdateMatchBlocks(ClearMode.AtOnce));
    }
}
