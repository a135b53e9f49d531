using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>Says how much cheaper something is.</summary>
public sealed class Seal : UiImage
{
    public Seal(GameObject parent, int discount, float size, bool isInWords = false)
        : base(parent, "icons/sale-seal")
    {
        (Size, Turn, IsOn) = (new(size), 12, discount > 0);
        var style = Ink.Rimmed(size * 0.3f, size * 0.03f, Ink.Ribbon, drop: 1.5f);
        if (!isInWords)
        {
            _ = new UiText(this, Numbers.Percent(discount), style)
            { Size = new(size * 0.7f, size * 0.4f), LeastSize = size * 0.2f, Position = new(0, 2) };
            return;
        }

        _ = new UiText(this, Numbers.Percent(discount), style) { Hugs = true, Position = new(0, size * 0.12f) };
        new UiText(this, Texts.Get("txt_off"), style with { Size = size * 0.2f })
        { Size = new(size * 0.64f, size * 0.24f), LeastSize = size * 0.1f }.Place(At.Middle, 0, size * -0.12f);
    }
}
