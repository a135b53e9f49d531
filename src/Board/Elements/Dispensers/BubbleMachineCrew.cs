using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>Lays jelly on cells without any, until the board holds as much as the goal still asks for.</summary>
internal sealed class BubbleMachineCrew : DispenserCrew
{
    // jelly goes only with a piece, so on a cell that no new one reaches it might stay for good
    private CellSet _refilled;

    protected override int Missing
    {
        get
        {
            var missing = Level.Goals.Left(GoalKind.Jelly);
            foreach (var cell in Level.Grid.UsableCells)
                missing -= cell.Jelly;
            return missing;
        }
    }

    protected override string Picture => "kitchen/bubblemachine-bubble";

    protected override string LandEffect => "gum_bubble_land";

    public void Fill()
    {
        foreach (var cell in Level.Grid.UsableCells)
        {
            if (Level.Document.PiecesFor(cell.Place) is null)
                _refilled.Add(cell);
        }

        Fill(Missing);
    }

    protected override bool Suits(BlockManager cell) =>
        cell.Jelly == 0 && _refilled.Contains(cell)
        && (cell.Element?.Traits.TakesJelly ?? cell.Piece is { IsPlain: true });

    protected override void Land(BlockManager cell) => Level.Changes.LayJelly(cell);
}
