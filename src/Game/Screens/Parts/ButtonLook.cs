using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// The colours of buttons. One green button stands in a window: what most players want. Orange ones cost something.
/// </summary>
public sealed record ButtonLook(string Picture, Colour Rim)
{
    public static readonly ButtonLook Green = new("ui/button-green", Ink.Green);
    public static readonly ButtonLook Blue = new("ui/button-blue", Ink.Blue);
    public static readonly ButtonLook Orange = new("ui/button-orange", Ink.Orange);
    public static readonly ButtonLook Grey = new("ui/button-grey", Ink.Grey);
}
