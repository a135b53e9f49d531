using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>
/// Colours the lines of a power's hint and, unless it is a bomb's, its picture. Each keeps its own alpha.
/// </summary>
public sealed class Arrow_hint_anim(Colour colorToChange, params GameObject[] lines) : Component
{
    public (GameObject Image, Colour Colour)? Picture { get; init; }

    protected override void OnFirstFrame()
    {
        foreach (var line in lines)
            line.Tint = colorToChange.WithAlpha(line.Tint.A);
        if (Picture is var (image, colour))
            image.Tint = colour.WithAlpha(image.Tint.A);
    }
}
