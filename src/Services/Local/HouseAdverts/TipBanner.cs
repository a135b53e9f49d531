using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.Screens.Loading;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Services.Local.HouseAdverts;

/// <summary>A banner of the house: one tip on a strip or in a box, until it is disposed of.</summary>
internal sealed class TipBanner : IDisposable
{
    private readonly UiCanvas _canvas;

    public TipBanner(GameHost host, BannerPlace place, BannerSize size, HouseTip tip)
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
        var isBox = size == BannerSize.MediumRectangle;
        var card = new UiImage(_canvas, "ui/slot") { Size = isBox ? new(480, 400) : new(620, 110) };
        card.From(corner).Place(corner);
        var words = Tips.Text(tip.TextId);
        if (isBox)
        {
            new UiImage(card, tip.After) { Size = new(170) }.Place(At.Top, 0, -120);
            new Label(card, words, Ink.Heading, new(420, 150), isLong: true).Place(At.Bottom, 0, 110);
        }
        else
        {
            new UiImage(card, tip.After) { Size = new(72) }.Place(At.Left, 58, 3);
            new Label(card, words, Ink.Plain, new(490, 84), isLong: true).Place(At.Middle, 44, 3);
        }
    }

    public void Dispose() => _canvas.Destroy();
}
