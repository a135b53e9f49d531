using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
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
        var power = MatchIndicator.PowerOf(level.Move.Tapped!, group);
        group.SortFromBottom();
        if (power != PowerKind.None)
        {
            var seconds = GatherTime(power);
            Gather(group, power, seconds);
            yield return Wait.Seconds(seconds);
            group.Remove(level.Move.Tapped!);
        }

        level.Clearing.AddToMatchedBlock(group, Hit.Group);
        yield return Wait.For(level.Run(level.Clearing.UpdateMatchBlocks(
            power == PowerKind.None ? ClearMode.AtOnce : ClearMode.Gathered)));
        if (power != PowerKind.None)
        {
            level.Hits.DowngradeBlockEnergy(level.Move.Tapped!, Hit.Group);
            level.Powers.AddPowerEffectToCandy(level.Move.Tapped!, power);
        }
    }

    /// <summary>Fires a tapped power that touches no other.</summary>
    public IEnumerator<Wait> TriggerThis(BlockManager cell)
    {
        yield return Wait.Frame;
        // a bomb strikes its own cell like those around it
        level.Clearing.AddToMatchedBlock([cell], cell.Piece!.Power == PowerKind.Bomb ? Hit.Direct : Hit.Move);
        yield return Wait.For(level.Run(level.Clearing.UpdateMatchBlocks(ClearMode.AtOnce)));
    }

    private static double GatherTime(PowerKind power) => power switch
    {
        PowerKind.Rainbow => 0.33,
        PowerKind.Bomb => 0.3,
        _ => 0.25,
    };

    // caged pieces stay where they are and only lose their bars
    private void Gather(List<BlockManager> group, PowerKind power, double seconds)
    {
        foreach (var cell in group)
        {
            if (!cell.IsOpen)
                continue;
            level.Score.AddScore(15);
            level.Goals.UpdateCandyCounter(cell.Piece!, cell, canFly: false);
        }

        level.View.GroupGathered(group, level.Move.Tapped!, power, seconds);
    }
}
