using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Cage;

/// <summary>
/// Bars of one or two layers around a piece that can't be tapped but belongs to the group beside it. Clearing that group
/// opens the cage and leaves the piece.
/// </summary>
internal sealed class CageRule : CoverRule
{
    public override CoverLook Look { get; } = new("board/cage", "blocks/cage-double")
    {
        ShowsPiece = true,
        Effect = "wire_layer",
        Sounds = ["wireCandyBreak"],
    };

    public override bool IsHitFromBeside => false;

    public override bool PassesHitsOn => false;

    // one over jelly pays when the jelly goes
    public override void Broke(GamePlay level, BlockManager cell, in Hit hit)
    {
        if (cell.Jelly == 0)
            level.Score.AddScore(hit.FromMove ? 300 : 500);
    }
}
