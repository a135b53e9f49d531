using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>Says how much cheaper something is.</summary>
public sealed class Seal : UiImage
{
    public Seal(GameObject parent, int discount, float size)
        : base(parent, "icons/sale-seal")
    {
        (Size, Turn, IsOn) = (new(size), 12, discount > 0);
        var style = Ink.Rimmed(size * 0.3f, size * 0.03f, Ink.Ribbon, drop: 1.5f);
        _ = new UiText(this, $"-{Numbers.Wide(discount)}%", style) { Hugs = true, Position = new(0, 2) };
    }
}
