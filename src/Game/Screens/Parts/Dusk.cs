using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Darkens the whole window behind what comes after it. It is clear until it is faded in.</summary>
internal sealed class Dusk : UiPlain
{
    public Dusk(GameObject parent)
        : base(parent, nameof(Dusk))
    {
        (Tint, Alpha, CoversWindow) = (Ink.Night, 0, true);
        Fill();
    }
}
