namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>A value that moves in straight lines from point to point and then stays.</summary>
internal sealed class Curve(IReadOnlyList<(double Time, double Value)> points)
{
    public double First => points[0].Value;

    public double At(double time)
    {
        for (var i = 1; i < points.Count; i++)
        {
            var (end, to) = points[i];
            if (time >= end)
                continue;
            var (start, from) = points[i - 1];
            return from + (to - from) * (time - start) / (end - start);
        }
        return points[^1].Value;
    }

    /// <summary>The same way through other values, with its times stretched.</summary>
    public Curve Map(double stretch, Func<double, double> value) =>
        new([.. points.Select(point => (point.Time * stretch, value(point.Value)))]);
}
