using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>A filter at work, whose frequency follows a curve counted in octaves above 1 Hz.</summary>
internal sealed class MovingFilter(FilterSide side, double q, Curve octaves)
{
    private readonly Filter _filter = new(q);

    public void Move(double time) => _filter.SetFrequency(Math.Pow(2, octaves.At(time)));

    public double Next(double x) => side switch
    {
        FilterSide.Above => _filter.High(x),
        FilterSide.Around => _filter.Band(x),
        _ => _filter.Low(x),
    };
}
