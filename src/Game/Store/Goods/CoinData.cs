using System.Xml.Linq;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Store.Goods;

/// <summary>A gold pack: boosters and lives that are sold for coins.</summary>
public sealed record CoinData(string Sku, int Price, IReadOnlyList<PurchaseRewards> PurchaseRewardsData)
{
    internal static CoinData Read(XElement row) => new(row.Text("sku"), row.Whole("price"), PurchaseRewards.Read(row));
}
