using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Purchase;

public sealed partial class PowerPurchaseGameplay
{
    private const float RowHeight = 140;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get($"txt_pwrPurchseTitle{(int)Power}"));
        sheet.About.Picture(PowerPictures.Of((int)Power), 160);
        sheet.About.Text(Texts.Get($"txt_pwrPurchse{(int)Power}"), Ink.Heading, mostHeight: 150);
        foreach (var offer in PowerPrices.InLevel(Power))
            AddOffer(sheet.Choices, offer);
        CoinCounter.AddTo(root);
    }

    private void AddOffer(SheetColumn column, PowerOffer offer)
    {
        var card = new UiImage(column, "ui/slot") { Size = new(Panel.ContentWidth, RowHeight) };
        new CountedPicture(card, PowerPictures.Of((int)Power), 122, Numbers.Wide(offer.Count)).Place(At.Left, 76, 5);
        var buy = new TextButton(card, ButtonLook.Orange, "", () => OnBuyButtonClick(offer), new(186, 84))
        {
            Price = offer.Coins,
            BlockTime = 1,
        };
        buy.Place(At.Right, -112, 6);
        if (offer.Saving > 0)
        {
            var saving = Texts.Get("txt_offerSave", offer.Saving);
            new Label(card, saving, Ink.Plain with { Size = 29, Colour = Ink.Green }, new(140, 90), isLong: true)
                .Place(At.Left, 232, 6);
        }

        Motion.AddPop(card);
    }
}
