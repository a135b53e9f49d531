using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store;

/// <summary>The coin shop. It has nothing to sell yet and leads back to where the player came from.</summary>
public sealed class ShopScreen : Window, ICoinShop
{
    public const string ScreenName = "ShopScreen";

    public string LastScreen { get; set; } = "";

    public override bool ShowsCounters => true;

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 620), Texts.Get("txtCoinsTitle"));
        new UiImage(panel, "ui/coins-4").Place(At.Top, 0, -220);
        new Label(panel, Texts.Get("txtComingSoon"), Ink.Message, new(Panel.ContentWidth, 80)).Place(At.Top, 0, -370);
        TextButton.AddMain(panel, "ok", Close);
        CoinCounter.AddTo(root);
    }
}
