using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.HoneyJars;

/// <summary>No hit harms it. It takes the pieces of its colour, wherever they go, and bursts when it is full.</summary>
internal sealed class HoneyJar(Origin origin, int count) : Element(origin)
{
    /// <summary>
    /// Its deed when it is about to burst. All others are the index of the cell whose piece it takes.
    /// </summary>
    public const int Shakes = -1;

    private static readonly Traits Glazed =
        new(Fall.Falls, Hits.None) { CanBeSwapped = true, TakesJelly = true, CanBeTraded = true };

    private static readonly ElementLook Pot = new("blocks/honey-jar-?")
    {
        LeaveEffect = "honey_blast_?",
        LeaveSound = "honeyCombBlastSound",
        FlightPicture = "blocks/honey-jar-?",
    };

    /// <summary>The pieces that it still wants.</summary>
    public int Left { get; private set; } = Math.Max(1, count);

    public bool IsHungry => Left > 0 && !IsGone && Cell.Cover is null or { Traits.JoinsGroups: true };

    public override Traits Traits => Glazed;

    public override ElementLook Look => Pot;

    public override int BonusPoints => 1120;

    public void Feed(BlockManager from)
    {
        Left--;
        Act(from.Index);
    }

    public void Shake() => Act(Shakes);

    public void Burst()
    {
        Level.Score.AddScore(1000, Cell, Colour);
        Collect();
        Remove();
    }

    public override void Hash(ref StateHash hash) => hash.Add(Left);

    public override Figure MakeFigure() => new HoneyJarFigure(this);
}
