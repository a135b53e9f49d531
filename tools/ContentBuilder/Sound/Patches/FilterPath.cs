using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>A filter as written: its frequencies in Hz, or as multiples of the layer's first pitch.</summary>
internal sealed record FilterPath(FilterSide Side, Curve Frequency, bool OfPitch)
{
    public MovingFilter Make(double q, double pitch, double stretch, double brightness)
    {
        var factor = OfPitch ? pitch : brightness;
        return new MovingFilter(Side, q, Frequency.Map(stretch, value => Math.Log2(value * factor)));
    }
}
