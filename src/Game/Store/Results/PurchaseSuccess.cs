using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Results;

/// <summary>Shows what was bought for money. The coin shop below it has done its work, and closes with it.</summary>
public sealed class PurchaseSuccess : SuccessWindow, INamedWindow
{
    public static string ScreenName => "PurchaseSuccess";

    public SkuData? Product { get; set; }

    protected override int Coins => Product?.Coins ?? 0;

    protected override IReadOnlyList<PurchaseRewards> Extras => Product?.Extras ?? [];

    public static void ShowInappSuccess(SkuData product) =>
        StackManager.Instance.SpawnUIScreen<PurchaseSuccess>(window => window.Product = product);

    protected internal override void FollowUp()
    {
        if (StackManager.Instance.PeekScreen() is ICoinShop and Window shop)
            shop.Close();
    }

    protected override void OnBurst() => Host.Sound.Play("bagOpen");
}
