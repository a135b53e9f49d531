using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Purchase;

public sealed partial class PowerPurchaseGameplay
{
    private const float RowHeight = 148;

    protected override void Build(UiRect root)
    {
        var title = Texts.Get($"txt_pwrPurchseTitle{(int)Power}");
        var panel = new Panel(root, IsPortrait ? new(Panel.Width, 750) : new(1230, 520), title);
        var width = IsPortrait ? Panel.ContentWidth : 1120;
        new Label(panel, Texts.Get($"txt_pwrPurchse{(int)Power}"), Ink.Heading, new(width, 100), isLong: true)
            .Place(At.Top, 0, -140);
        var offers = PowerPrices.InLevel(Power);
        for (var i = 0; i < offers.Count; i++)
        {
            var offer = BuildOffer(panel, offers[i]);
            offer.Place(At.Top, IsPortrait ? 0 : (i - 1) * 385, IsPortrait ? -276 - i * (RowHeight + 14) : -335);
        }

        CoinCounter.AddTo(root);
    }

    private UiImage BuildOffer(Panel panel, PowerOffer offer)
    {
        var size = IsPortrait ? new(Panel.ContentWidth, RowHeight) : new System.Numerics.Vector2(364, 290);
        var card = new UiImage(panel, "ui/slot") { Size = size };
        var picture = new CountedPicture(card, PowerPictures.Of((int)Power), 92, Numbers.Wide(offer.Count));
        var buy = new TextButton(card, ButtonLook.Orange, "", () => OnBuyButtonClick(offer), new(186, 84))
        {
            Price = offer.Coins,
            BlockTime = 1,
        };
        picture.Place(IsPortrait ? At.Left : At.Top, IsPortrait ? 72 : offer.Saving > 0 ? -76 : 0, IsPortrait ? 6 : -92);
        buy.Place(IsPortrait ? At.Right : At.Bottom, IsPortrait ? -112 : 0, IsPortrait ? 6 : 70);
        if (offer.Saving > 0)
        {
            var saving = Texts.Get("txt_offerSave", offer.Saving);
            new Label(card, saving, Ink.Plain with { Size = 29, Colour = Ink.Green }, new(140, 90), isLong: true)
                .Place(IsPortrait ? At.Left : At.Top, IsPortrait ? 220 : 80, IsPortrait ? 6 : -92);
        }

        Motion.AddPop(card);
        return card;
    }
}
