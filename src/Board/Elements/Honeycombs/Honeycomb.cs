using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Honeycombs;

/// <summary>Fills with the pieces of its colour that go anywhere on the board. Only the hammer strikes it.</summary>
internal sealed class Honeycomb : BigObject
{
    /// <summary>Its deed when it is full; every other deed is the number of the cell whose piece it takes.</summary>
    public const int Filled = -1;

    private static readonly Traits Built = new(Fall.Stops, Hits.Hammer);
    private static readonly ElementLook Wax = new() { HitSounds = ["shapedHcCount"] };

    public Honeycomb(Origin origin, PieceColour colour, int count)
        : base(origin)
    {
        (Colour, Layers) = (OrDrawn(colour), count);
        Level.Crew<HoneycombCrew>().Combs.Add(this);
    }

    public override Traits Traits => Built;

    public override ElementLook Look => Wax;

    public override int BonusPoints => 1000 * Cells.Count;

    /// <summary>What a piece for it is worth to a headless player.</summary>
    public double PieceWorth => IsWanted ? 1.5 : 0.5;

    public override void TakeHit(in Hit hit) => LoseLayer(this);

    public void Feed(BlockManager from)
    {
        LoseLayer(this);
        Act(from.Index);
    }

    public override IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(0.3);
        Act(Filled);
        yield return Wait.Seconds(0.5);
        Count();
        Level.Score.AddScore(1000);
        Remove();
    }

    public override Figure MakeFigure() => new HoneycombFigure(this);
}
