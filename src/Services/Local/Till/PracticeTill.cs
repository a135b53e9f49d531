using System.Xml.Linq;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Till;

/// <summary>
/// Asks the player in a window, and keeps each receipt in this copy's own data folder until it is finished.
/// </summary>
internal sealed class PracticeTill(GameHost host, Ids ids) : IPurchases
{
    private const string FileName = "Receipts";

    private IReadOnlyList<Product> _products = [];

    private List<Receipt> Unfinished => field ??= host.Files.Read(FileName, Parse) ?? [];

    public Answer<IReadOnlyList<Receipt>> Initialise(IReadOnlyList<Product> products)
    {
        _products = products;
        return Answer.Of<IReadOnlyList<Receipt>>([.. Unfinished]);
    }

    public Answer<Receipt?> Buy(string productId)
    {
        if (_products.All(product => product.Id != productId)
            || GoodsCatalogue.GetSkuDataForKey(productId) is not { } goods)
            return Answer.Error<Receipt?>($"the till does not sell '{productId}'");
        var answer = new Answer<Receipt?>();
        StackManager.Instance.SpawnUIScreen<TillWindow>(window =>
        {
            window.Goods = Order.Of(goods).Product;
            window.Ended = isBought =>
            {
                var receipt = isBought ? new Receipt(ids.NewGuid().ToString("N"), productId) : null;
                if (receipt is not null)
                    Change(() => Unfinished.Add(receipt));
                answer.Give(Reply<Receipt?>.Of(receipt));
            };
        });
        return answer;
    }

    public void Finish(Receipt receipt) => Change(() => Unfinished.Remove(receipt));

    private static List<Receipt> Parse(string text) =>
    [
        .. XElement.Parse(text).Elements("Receipt")
            .Select(receipt => new Receipt(receipt.Attribute("id")!.Value, receipt.Attribute("product")!.Value)),
    ];

    private void Change(Action change)
    {
        change();
        var receipts = Unfinished.Select(receipt => new XElement(
            "Receipt", new XAttribute("id", receipt.OrderId), new XAttribute("product", receipt.ProductId)));
        var text = new XElement("Receipts", receipts).ToString();
        host.Files.Save(FileName, file => file.Write(text));
    }
}
