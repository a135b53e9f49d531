using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Text;

/// <summary>
/// How a text looks. Sizes are in the units of the object that shows it; capitals are 0.625 of the size high.
/// </summary>
public sealed record TextStyle
{
    public static readonly TextStyle Plain = new();

    public float Size { get; init; } = 32;

    public Cut Cut { get; init; }

    public Colour Colour { get; init; } = Colour.White;

    /// <summary>How far the rim reaches beyond the letters; 0: there is none.</summary>
    public float RimWidth { get; init; }

    public Colour RimColour { get; init; } = Colour.Black;

    /// <summary>How much lower than the letters the rim hangs.</summary>
    public float RimDrop { get; init; }
}
