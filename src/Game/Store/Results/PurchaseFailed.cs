using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Results;

/// <summary>
/// A purchase was cancelled or went wrong. Where a message can be sent, it leads to the support form.
/// </summary>
public sealed class PurchaseFailed : Window, ISellingWindow, INamedWindow
{
    public static string ScreenName => "PurchaseFailed";

    public SkuData? Product { get; set; }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txt_inapp_fail"));
        sheet.About.Marlo("sad", 210);
        sheet.Choices.Text(Texts.Get("txtPurchaseFailed"));
        if (Gateway.IsAllowed)
            sheet.Choices.Other("txtSupport", OpenSupport);
        sheet.Choices.Main("ok", Close);
    }

    private void OpenSupport()
    {
        StackManager.Instance.SpawnUIScreen<IAPSupportScreen>(form => form.Product = Product);
        Close();
    }
}
