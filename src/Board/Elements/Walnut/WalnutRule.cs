using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Walnut;

/// <summary>A shell of one or two layers around a piece, which comes free with the last one.</summary>
internal sealed class WalnutRule : CoverRule
{
    public override CoverLook Look { get; } = new("board/walnut-cracked", "board/walnut-whole")
    {
        Effect = "walnut",
        Sounds = ["wallnutBreakFull", "CoconutBreakHalf"],
        MostHeard = 3,
    };

    public override void Broke(GamePlay level, BlockManager cell, in Hit hit) => level.Goals.Count(GoalKind.Nuts);
}
