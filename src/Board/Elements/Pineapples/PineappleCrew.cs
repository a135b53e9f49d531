using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Pineapples;

/// <summary>Cuts the pineapples that have come to rest on a slicer, all at once.</summary>
internal sealed class PineappleCrew : Crew
{
    private List<Slicer> Slicers => field ??= Level.Elements.Of<Slicer>();

    /// <summary>The step: nothing to wait for when none has arrived.</summary>
    public IEnumerator<Wait>? Cut()
    {
        var hasCut = false;
        foreach (var slicer in Slicers)
            hasCut |= slicer.Cut();
        return hasCut ? AwaitCut() : null;
    }

    public override double Worth(BlockManager cell)
    {
        for (var above = cell[Direction.Up]; above is { Element: not Slicer }; above = above[Direction.Up])
        {
            if (above.Element is Pineapple)
                return Level.Goals.Wants(PineappleKind.Order) ? 2.5 : 0;
        }

        return 0;
    }

    private static IEnumerator<Wait> AwaitCut()
    {
        yield return Wait.Seconds(0.85);
    }
}
