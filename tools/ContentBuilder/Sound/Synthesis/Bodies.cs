/*
 * Holds the tables of partials from which Oscillator.Body can build a struck or plucked sound,
 * keyed by the body's name.
 */
namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>The things that are struck or plucked, each by its partials.</summary>
internal static class Bodies
{
    /// <summary>
    /// Over a Body's seconds a level is multiplied by e^-Fade: 0 holds it, while the bell's -1.5
    /// lets its lowest partial grow about 4.5 times. The string's partials are stretched a little,
    /// so its tenth lies at 10.15 times the pitch, not 10.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Partial[]> ByName = new Dictionary<string, Partial[]>
    {
        ["string"] = [.. Enumerable.Range(1, 12).Select(k => new Partial(
            k * Math.Sqrt(1 + 0.0003 * k * k), 1.3 * Math.Sin(0.21 * Math.PI * k) / k, 1.1 * (k - 1)))],
        ["bar"] = [new(1, .8, 0), new(4, .22, 7), new(9.2, .08, 22)],
        ["chime"] = [new(1, .7, 0), new(2.76, .22, 4), new(5.4, .1, 10), new(8.9, .04, 18)],
        ["glass"] = [new(1, .6, 0), new(2.01, .2, 1.5), new(3.02, .2, 3), new(4.52, .14, 5), new(6.8, .08, 8)],
        ["bell"] = [new(.5, .25, -1.5), new(1, .5, 0), new(1.26, .16, 1), new(1.5, .12, 2), new(2, .3, 2),
            new(3.01, .14, 5), new(4.1, .08, 8)],
        ["wood"] = [new(1, .7, 0), new(2.42, .35, 3), new(4.1, .2, 7), new(6.3, .1, 12)],
        ["skin"] = [new(1, .8, 0), new(1.59, .35, 2), new(2.14, .2, 4), new(2.65, .12, 6)],
        ["tin"] = [new(1, .4, 0), new(1.51, .3, .5), new(2.27, .28, 1), new(3.33, .24, 2), new(4.6, .2, 3),
            new(6.4, .12, 5)],
    };
}
