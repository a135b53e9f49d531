using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A round button: a picture of its own, or an icon on a plain one.</summary>
public sealed class RoundButton : GatedButton
{
    private const float ArtWidth = 96;
    private const float ArtHeight = 102;

    public RoundButton(GameObject parent, string picture, float width, Action action, string icon = "")
        : base(parent, picture, new(width, width * ArtHeight / ArtWidth), action)
    {
        if (icon.Length > 0)
            _ = new UiImage(Face, icon) { Size = new(width * 0.68f), Position = new(0, width * 0.03f) };
    }
}
