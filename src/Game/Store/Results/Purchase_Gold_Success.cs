using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Results;

/// <summary>Shows the gold pack that was bought.</summary>
public sealed class Purchase_Gold_Success : SuccessWindow, INamedWindow
{
    public static string ScreenName => "Purchase_Gold_Success";

    public CoinData? Pack { get; set; }

    protected override int Coins => 0;

    protected override IReadOnlyList<PurchaseRewards> Extras => Pack?.PurchaseRewardsData ?? [];

    public static void ShowGoldSuccess(CoinData pack) =>
        StackManager.Instance.SpawnUIScreen<Purchase_Gold_Success>(window => window.Pack = pack);

    protected override void OnBurst()
    {
        Host.Sound.Play("rewardSound");
        Host.Sound.Play("coincollectSound");
    }
}
