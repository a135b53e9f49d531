using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>Items with their odds in percent, as a pair of a level's settings gives them.</summary>
internal sealed record WeightedList(IReadOnlyList<int> Items, IReadOnlyList<double> Odds)
{
    /// <summary>Nothing where the level has no such list; one without its odds is refused.</summary>
    /// <param name="settings">The level's settings.</param>
    /// <param name="items">The name of the items' list.</param>
    /// <param name="odds">The name of the odds' list.</param>
    /// <param name="open">What odds of -1 become; nothing: they share what the others leave.</param>
    public static WeightedList? Read(LevelSettings settings, string items, string odds, double? open = null) =>
        settings.Has(items) ? new(settings.Wholes(items), Complete(settings.Decimals(odds), open)) : null;

    /// <summary>The item whose odds a draw reaches; any where it reaches none.</summary>
    public int Pick(RandomStream chance)
    {
        var (drawn, sum) = (chance.Next(100), 0.0);
        for (var i = 0; i < Math.Min(Items.Count, Odds.Count); i++)
        {
            sum += Odds[i];
            if (sum > drawn)
                return Items[i];
        }

        return chance.Pick(Items);
    }

    private static double[] Complete(double[] odds, double? open)
    {
        var share = open ?? (100 - odds.Where(odd => odd != -1).Sum()) / odds.Count(odd => odd == -1);
        return [.. odds.Select(odd => odd == -1 ? share : odd)];
    }
}
