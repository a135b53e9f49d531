using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>Items with their odds in percent, as a pair of a level's settings gives them.</summary>
internal sealed record WeightedList(IReadOnlyList<int> Items, IReadOnlyList<double> Odds)
{
    /// <summary>Nothing where the level has no such list; one without its odds is refused.</summary>
    public static WeightedList? Read(LevelSettings settings, string items, string odds) =>
        settings.Has(items) ? new(settings.Wholes(items), Complete(settings.Decimals(odds))) : null;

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

    // the odds that are -1 share what the others leave
    private static double[] Complete(double[] odds)
    {
        var share = (100 - odds.Where(odd => odd != -1).Sum()) / odds.Count(odd => odd == -1);
        return [.. odds.Select(odd => odd == -1 ? share : odd)];
    }
}
