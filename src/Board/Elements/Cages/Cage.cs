using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Cages;

/// <summary>
/// Bars of one or two layers around a piece that can't be tapped but belongs to the group beside it. Clearing that
/// group opens the cage and leaves the piece.
/// </summary>
internal sealed class Cage(Origin origin) : LayeredCover(origin)
{
    private static readonly Traits Barred = new(Fall.Stops, Hits.Member | Hits.Rainbow | Hits.Direct)
    {
        JoinsGroups = true,
        KeepsHitsInside = true,
    };

    private static readonly ElementLook Bars = new("board/cage", "blocks/cage-double")
    {
        ShowsPiece = true,
        HitEffect = "wire_layer",
        HitSounds = ["wireCandyBreak"],
        MostHeard = 1,
    };

    public override Traits Traits => Barred;

    public override ElementLook Look => Bars;

    public override int BonusPoints => Cell.Jelly == 0 ? 500 : 0;

    // one over jelly pays when the jelly goes
    protected override void Broke(in Hit hit)
    {
        if (Cell.Jelly == 0)
            Level.Score.AddScore(hit.FromMove ? 300 : 500);
    }
}
