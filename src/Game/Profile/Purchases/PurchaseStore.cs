using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Purchases;

/// <summary>The records of all purchases in their order, and their file.</summary>
internal sealed class PurchaseStore
{
    private static readonly Field<UserPurchaseDetails>[] Fields =
    [
        new("id", r => r.Id, (r, v) => r.Id = v),
        new("sku", r => r.Sku, (r, v) => r.Sku = v),
        new("price", r => r.Price, (r, v) => r.Price = v),
        new("Order_Id", r => r.Order_Id, (r, v) => r.Order_Id = v),
        new("Unique_Id", r => r.Unique_Id, (r, v) => r.Unique_Id = v),
        new("CurrancyCode", r => r.CurrancyCode, (r, v) => r.CurrancyCode = v),
        new("LastUnlockedLevel", r => r.LastUnlockedLevel, (r, v) => r.LastUnlockedLevel = v),
        new("LevelRetry", r => r.LevelRetry, (r, v) => r.LevelRetry = v),
        new("TotalCoin", r => r.TotalCoin, (r, v) => r.TotalCoin = v),
        new("InAppType", r => r.InAppType, (r, v) => r.InAppType = v),
        new("PurchaseDate", r => r.PurchaseDate, (r, v) => r.PurchaseDate = v),
        new("fbLogin", r => r.FBLogin ? "true" : "false", (r, v) => r.FBLogin = v != "false"),
        new("SessionCount", r => r.SessionCount, (r, v) => r.SessionCount = v),
        new("ShopOpenCount", r => r.ShopOpenCount, (r, v) => r.ShopOpenCount = v),
        new("currentEpisode", _ => "1", (_, _) => { }),
        new("PlayingDay", r => r.PlayingDay, (r, v) => r.PlayingDay = v),
        new("Verified", r => r.Verified, (r, v) => r.Verified = v),
        new("Baseprice", r => r.Baseprice, (r, v) => r.Baseprice = v),
        new("PurchasedCoins", r => r.PurchasedCoins, (r, v) => r.PurchasedCoins = v),
        new("ProcessComplete", r => r.ProcessComplete, (r, v) => r.ProcessComplete = v),
        new("Plateform", r => r.Plateform, (r, v) => r.Plateform = v),
        new("PurchaseToken", r => r.PurchaseToken, (r, v) => r.PurchaseToken = v),
        new("EventName", r => r.EventName, (r, v) => r.EventName = v),
    ];

    private readonly RecordFile<UserPurchaseDetails> _file =
        new(
            new PlayerFile(GameHost.Current.Preferences.Drawer + "PurchaseDetails.xml", "PurchaseDetails"),
            "PurchasedProduct", Fields);

    private readonly List<UserPurchaseDetails> _records;

    public PurchaseStore() => _records = [.. _file.Open().Where(record => record.Id != 0)];

    public IReadOnlyList<UserPurchaseDetails> Records => _records;

    public void Add(UserPurchaseDetails record)
    {
        record.Id = _records.Select(other => other.Id).Append(_records.Count).Max() + 1;
        _records.Add(record);
        _file.Store(record);
    }

    public void Store(UserPurchaseDetails record) => _file.Store(record);

    public void Clear()
    {
        _records.Clear();
        _file.Remove(_ => true);
    }
}
