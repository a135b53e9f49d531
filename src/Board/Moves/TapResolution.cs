using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Moves;

/// <summary>
/// Plays what was tapped. A group is cleared; a large one first gathers on the tapped cell and leaves a power there.
/// </summary>
internal sealed class TapResolution(GamePlay level)
{
    public IEnumerator<Wait> CheckMatchingForSwipedBlocks(List<BlockManager> group)
    {
        foreach (var cell in group)
            level.Move.SelectedBlocks.Add(cell);
        var hit = new Hit(HitSource.Group, level.Move.Tapped!.Piece!.Colour);

        // only a plain piece can become a power: the tapped one, or else the lowest
        group.SortFromBottom();
        var onto = Targets.IsPlain(level.Move.Tapped) ? level.Move.Tapped : group.Find(Targets.IsPlain);
        var power = onto is null ? PowerKind.None : PowerOf(onto, group);
        if (power != PowerKind.None)
        {
            var seconds = GatherTime(power);
            Gather(group, onto!, power, seconds);
            yield return Wait.Seconds(seconds);
            group.Remove(onto!);
        }

        level.Clearing.AddToMatchedBlock(group, hit);
        yield return Wait.For(level.Clearing.UpdateMatchBlocks(
            power == PowerKind.None ? ClearMode.AtOnce : ClearMode.Gathered));
        if (power != PowerKind.None)
        {
            level.Hits.DowngradeBlockEnergy(onto!, hit);
            level.Powers.AddPowerEffectToCandy(onto!, power);
            level.BlastCounter.NoteMade(onto!, power);
        }
    }

    /// <summary>Fires a tapped power that touches no other.</summary>
    public IEnumerator<Wait> TriggerThis(BlockManager cell)
    {
        yield return Wait.Frame;
        level.Profile.NoteTappedPower();
        // a bomb strikes its own cell like those around it
        level.Clearing.AddToMatchedBlock([cell], cell.Piece!.Power == PowerKind.Bomb ? Hit.Area : Hit.Power);
        yield return Wait.For(level.Clearing.UpdateMatchBlocks(ClearMode.AtOnce));
    }

    private static double GatherTime(PowerKind power) => power switch
    {
        PowerKind.Rainbow => 0.33,
        PowerKind.Bomb => 0.3,
        _ => 0.25,
    };

    private PowerKind PowerOf(BlockManager onto, List<BlockManager> group)
    {
        var power = MatchIndicator.PowerOf(onto, group);
        foreach (var crew in level.Elements.Crews)
            power = crew.PowerFor(group, power);
        return power;
    }

    // elements and caged pieces stay where they are and are only hit
    private void Gather(List<BlockManager> group, BlockManager onto, PowerKind power, double seconds)
    {
        foreach (var cell in group)
        {
            if (!Targets.IsPlain(cell))
                continue;
            level.Score.AddScore(15);
            level.Goals.UpdateCandyCounter(cell.Piece!, cell, canFly: false);
        }

        level.View.GroupGathered(group, onto, power, seconds);
    }
}
