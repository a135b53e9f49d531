using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Services.Local.Till;

/// <summary>Shows goods and price, says that nothing is charged, and asks whether to buy.</summary>
internal sealed class TillWindow : StandInWindow, INamedWindow
{
    private bool _isBought;

    public static string ScreenName => "PracticeTill";

    public SkuData? Goods { get; set; }

    /// <summary>Hears once whether the player has bought.</summary>
    public Action<bool>? Ended { get; set; }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txt_till_title"));
        _ = new UiImage(sheet.About.Stage(new(250, 220)), "shop/till") { Size = new(250, 220) };
        sheet.About.Text(Texts.Get("txt_till_note"), Ink.Plain, mostHeight: 130);
        if (Goods is not null)
        {
            var slip = sheet.Choices.Well(190);
            new UiImage(slip, GoodsPicture.PathOf(Goods)) { Size = new(150, 132) }.Place(At.Left, 94, 2);
            new Label(slip, GoodsTexts.All(Goods), Ink.Heading, new(316, 108), isLong: true).Place(At.Middle, 82, 30);
            new Label(slip, Goods.Price, Ink.Count with { Size = 52 }, new(316, 60)).Place(At.Middle, 82, -52);
        }

        sheet.Choices.Other("txtCancel", Close);
        sheet.Choices.Main("txt_till_buy", () =>
        {
            _isBought = true;
            Close();
        });
    }

    protected override void OnClosed() => Ended?.Invoke(_isBought);
}
