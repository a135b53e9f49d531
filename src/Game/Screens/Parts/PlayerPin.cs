using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The player's picture in a pin. Its place is that of its tip.</summary>
public sealed class PlayerPin : UiRect
{
    public PlayerPin(GameObject parent, float scale = 1)
        : base(parent, "Content")
    {
        (Size, Pivot, Scale) = (new(92, 115), new(0.5f, 0.06f), new(scale));
        new PlayerPicture(this, 66).Place(At.Top, 0, -45);
        _ = new UiImage(this, "ui/avatar-frame") { Size = Size };
    }
}
