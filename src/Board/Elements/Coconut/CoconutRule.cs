using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Coconut;

/// <summary>A nut of one or two layers in place of a piece.</summary>
internal sealed class CoconutRule : CoverRule
{
    public override CoverLook Look { get; } = new("blocks/coconut-1", "blocks/coconut-2")
    {
        Effect = "coconut",
        Sounds = ["CoconutBreakHalf", "CoconutBreakFull"],
    };

    public override void Broke(GamePlay level, BlockManager cell, in Hit hit)
    {
        level.Score.AddScore(500);
        level.Goals.Count(GoalKind.Nuts);
    }
}
