/*
 * Fetches the pictures that two tuned lists name and hands out one per kind of product.
 * DownloadOfferBanners takes over the names only when as many files are present as were asked for;
 * BannerOf then picks among them by a remote number and reads the picture on first use.
 */
using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Offers;

/// <summary>The operators' pictures for offers. Until all that are named have come, offers show their own.</summary>
public sealed class OfferBanners : Singleton<OfferBanners>
{
    private readonly PictureShelf _shelf = new("OfferBanners");
    private readonly Dictionary<string, Sprite?> _sprites = [];
    private IReadOnlyList<string> _names = [];

    /// <summary>The picture for this kind of product, or none.</summary>
    public Sprite? BannerOf(SkuData product)
    {
        var type = product.Type == PurchaseType.Bundle ? "Bundle" : "Coin";
        var number = RemoteConfig.Instance.GetLongValue($"offerbanner_{type.ToLowerInvariant()}", 1);
        // The remote number counts from 1 among the names of this type: 2 picks the second, while
        // 0 or a number past the end gives no picture.
        if (product.Kind != SkuKind.DynamicOffer
            || _names.Where(name => TypeOf(name) == type).ElementAtOrDefault((int)number - 1) is not { } chosen)
            return null;
        // Whatever the shelf gives is kept, null included, so each name is read once.
        return _sprites.TryGetValue(chosen, out var sprite) ? sprite : _sprites[chosen] = _shelf.Read(chosen);
    }

    internal void DownloadOfferBanners()
    {
        if (!Gateway.HasStore)
            return;
        var names = $"{TunedValues.CoinBannerNames.Value},{TunedValues.BundleBannerNames.Value}"
            .Split(',', StringSplitOptions.RemoveEmptyEntries).Distinct().ToList();
        Downloads.Fetch(_shelf, Location.OfferBanners("mwb"), names).Then(this, present =>
        {
            if (present.Value.Count == names.Count)
                _names = names;
        });
    }

    private static string? TypeOf(string name) =>
        Array.Find(["Coin", "Bundle"], type => name.Contains(type, StringComparison.Ordinal));
}
