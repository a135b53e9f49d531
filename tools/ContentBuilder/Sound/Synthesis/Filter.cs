/*
 * Splits a signal into high, band and low parts with two running sums, _a and _b, that carry over
 * from sample to sample. High, Band and Low each move that state on by one sample, so a filter
 * should get one such call a sample.
 */
namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>A filter that keeps its shape while its frequency moves.</summary>
internal sealed class Filter(double q)
{
    /// <summary>A plain bend without a hump, for the finish and the ear.</summary>
    public const double Flat = 1 / 1.4;

    private readonly double _k = 1 / q;
    private double _g;
    private double _scale;
    private double _a;
    private double _b;

    /// <summary>
    /// With q alone the filter gives 0 until SetFrequency is called.
    /// </summary>
    public Filter(double q, double frequency)
        : this(q) => SetFrequency(frequency);

    /// <summary>
    /// The clamp keeps the tangent finite, as 18000 lies below half of Wave.Rate. The sums stay
    /// untouched, so the frequency can move mid-sound.
    /// </summary>
    public void SetFrequency(double frequency)
    {
        _g = Math.Tan(Math.PI * Math.Clamp(frequency, 20, 18000) / Wave.Rate);
        _scale = 1 / (1 + _g * (_g + _k));
    }

    public double High(double x)
    {
        Step(x, out var high, out _);
        return high;
    }

    public double Band(double x)
    {
        Step(x, out _, out var band);
        return _k * band;
    }

    public double Low(double x) => Step(x, out _, out _);

    private double Step(double x, out double high, out double band)
    {
        high = (x - (_g + _k) * _a - _b) * _scale;
        band = _g * high + _a;
        _a = _g * high + band;
        var low = _g * band + _b;
        _b = _g * band + low;
        return low;
    }
}
