using System.Globalization;

namespace Marrowbloom.Workbench.Bench;

/// <summary>One measured number and the most it may be.</summary>
internal sealed record Figure(string What, double Value, double Bound, string Unit)
{
    public bool IsWithinBound => Value <= Bound;

    public static double Median(IEnumerable<double> values)
    {
        var sorted = values.Order().ToList();
        return sorted[sorted.Count / 2];
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{(IsWithinBound ? "ok      " : "TOO MUCH")} {What,-50} {Value,8:0.###} {Unit} (at most {Bound:0.###})");
}
