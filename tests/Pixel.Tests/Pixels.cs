namespace Marrowbloom.Pixel.Tests;

/// <summary>A drawn picture, to be asked for its colours.</summary>
public sealed class Pixels(int width, byte[] bytes)
{
    /// <summary>Red, green and blue as in "#RRGGBB".</summary>
    public string this[int x, int y]
    {
        get
        {
            var at = (y * width + x) * 4;
            return $"#{bytes[at]:X2}{bytes[at + 1]:X2}{bytes[at + 2]:X2}";
        }
    }
}
