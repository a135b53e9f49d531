using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The ways in which the interface is written. A capital is 0.625 of the size high.</summary>
public static class Ink
{
    /// <summary>No text gets smaller than this to fit.</summary>
    public const float LeastSize = 26;

    public static readonly Colour Cream = Colour.Hex("#FFF6E0");
    public static readonly Colour Plum = Colour.Hex("#5A2846");
    public static readonly Colour Green = Colour.Hex("#1F5E1B");
    public static readonly Colour Blue = Colour.Hex("#123F7C");
    public static readonly Colour Orange = Colour.Hex("#8C3509");
    public static readonly Colour Ribbon = Colour.Hex("#6E1244");
    public static readonly Colour Violet = Colour.Hex("#35106E");
    public static readonly Colour Grey = Colour.Hex("#584A56");

    /// <summary>Lies over what the player should leave alone for a moment.</summary>
    public static readonly Colour Night = Colour.Hex("#41196E");

    public static readonly TextStyle BigNumber = Rimmed(99, 6.5f, Plum);
    public static readonly TextStyle WindowTitle = Rimmed(64, 6, Ribbon, drop: 2);
    public static readonly TextStyle HardTitle = WindowTitle with { RimColour = Violet };

    /// <summary>A number that stands on a picture.</summary>
    public static readonly TextStyle Count = Rimmed(46, 5, Plum);

    public static readonly TextStyle Message = new() { Size = 44, Colour = Plum };
    public static readonly TextStyle Heading = new() { Size = 40, Colour = Plum };
    public static readonly TextStyle Plain = new() { Size = 32, Colour = Plum };

    /// <summary>
    /// White letters with a rim, in the dark hue of what is behind them. A rim that drops is thin at the top: that is
    /// for words on a strong colour, never for what stands on cream.
    /// </summary>
    public static TextStyle Rimmed(float size, float rim, Colour colour, float drop = 0) =>
        new() { Size = size, Cut = Cut.Title, RimWidth = rim, RimColour = colour, RimDrop = drop };
}
