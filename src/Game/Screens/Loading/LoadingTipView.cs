using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>A <see cref="LoadingTip"/> on a card.</summary>
internal sealed class LoadingTipView : UiImage
{
    public LoadingTipView(GameObject parent, LoadingTip tip)
        : base(parent, "ui/slot")
    {
        Size = new(580, 164);
        new UiImage(this, tip.Icon) { Size = new(104) }.Place(At.Left, 78, 4);
        new Label(this, Texts.Get(tip.TextId), Ink.Plain, Size - new Vector2(176, 36), isLong: true)
        { Align = At.Left }.From(At.Left).Place(At.Left, 148, 4);
    }
}
