using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Sales;
using Marrowbloom.Services;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Workbench.Check;

/// <summary>
/// The catalogue holds once each product that a window or a packaged offer names, and sells no coins for coins.
/// </summary>
internal static class Products
{
    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        using var services = new GameServices();
        var host = new GameHost(new HostOptions { Assets = assets });
        host.Provide<IServices>(services);
        GameStart.Prepare(host);
        return GoodsCatalogue.FindFaults(
        [
            .. Enumerable.Range(1, 6).Select(number => $"com.pellucida.quillberrydash.coins{number}"),
            .. InAppoffersManager.Skus,
            .. StartupOfferController.Skus,
            .. services.Local!.Cloud.Tables.ScanAll(Tables.Offers).SelectMany(offer => offer.Text("Sku").Split(',')),
        ]);
    }
}
