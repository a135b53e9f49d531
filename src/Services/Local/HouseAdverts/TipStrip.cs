using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Services.Local.HouseAdverts;

/// <summary>A banner of the house: one tip on a strip, until it is disposed of.</summary>
internal sealed class TipStrip : IDisposable
{
    private readonly UiCanvas _canvas;

    public TipStrip(GameHost host, BannerPlace place, HouseTip tip)
    {
        var corner = place switch
        {
            BannerPlace.Top => At.Top,
            BannerPlace.Bottom => At.Bottom,
            BannerPlace.TopLeft => At.TopLeft,
            BannerPlace.TopRight => At.TopRight,
            BannerPlace.BottomLeft => At.BottomLeft,
            BannerPlace.BottomRight => At.BottomRight,
            _ => At.Middle,
        };
        _canvas = new UiCanvas(host.Root, "HouseBanner") { Layer = Layer.Loading };
        var strip = new UiImage(_canvas, "ui/slot") { Size = new(620, 110) }.From(corner).Place(corner);
        new UiImage(strip, tip.After) { Size = new(72) }.Place(At.Left, 58, 3);
        new Label(strip, Texts.Get(tip.TextId), Ink.Plain, new(490, 84), isLong: true).Place(At.Middle, 44, 3);
    }

    public void Dispose() => _canvas.Destroy();
}
