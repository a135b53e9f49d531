using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Results;

/// <summary>The player writes to support about a purchase.</summary>
public sealed class IAPSupportScreen : MessageForm, ISellingWindow, INamedWindow
{
    private readonly TextEntry _email = new(TextEntry.LongestAddress);

    public IAPSupportScreen() => (_email.Next, Message.Next) = (Message, _email);

    public static string ScreenName => "IAPSupportScreen";

    /// <summary>What the purchase was for, if that is known.</summary>
    public SkuData? Product { get; set; }

    protected override void OnOpening()
    {
        var orderId = UserProfile.PurchaseDetails is [.., var last] ? last.Order_Id : "";
        if (Product is not null)
            Message.Text = $"OrderId: {orderId}\nSku: {Product.Sku}";
    }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtSupport"));
        if (Product is null)
        {
            sheet.About.Picture("icons/support", 130);
        }
        else
        {
            _ = new UiImage(sheet.About.Stage(new(160, 140)), GoodsPicture.PathOf(Product)) { Size = new(160, 140) };
            sheet.About.Text(GoodsTexts.All(Product), Ink.Heading with { Size = 36 }, mostHeight: 96);
        }

        _ = new TextBox(sheet.About, _email, "txtYourEmail");
        _ = new TextBox(sheet.Choices, Message, "txt_purchase_hint", lines: 5);
        AddSend(sheet.Choices, OnSend);
    }

    protected override void OnShown()
    {
        Listen(_email.Changed, OnValueChange);
        Listen(Message.Changed, OnValueChange);
        _email.Focus();
    }

    private void OnValueChange() => CanSend = EmailAddress.IsEmail(_email.Text) && Message.Text.Length > 0;

    private void OnSend()
    {
        if (Connection.CheckOnline())
            Sending.SendAndClose(
                reply => PlayerRecords.InsertSupportData(_email.Text.Trim(), "IAP Support", Message.Text, reply));
    }
}
