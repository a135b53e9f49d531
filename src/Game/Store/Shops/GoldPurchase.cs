using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Shops;

/// <summary>
/// Coins for a gold pack: price and goods change hands in one save, and go back in one if the cloud won't agree.
/// </summary>
internal static class GoldPurchase
{
    public static void Buy(CoinData pack, Action bought)
    {
        var host = GameHost.Current;
        var restoreLives = LifeController.Instance.Remember();
        if (!UserProfile.DeductCoins(pack.Price, shouldUpdateAWS: false))
            return;
        host.Files.SaveTogether();
        foreach (var line in pack.PurchaseRewardsData)
            line.Give();
        if (!Gateway.IsAllowed)
        {
            bought();
            return;
        }

        CloudWait.For(host.Root, heard => DataBaseManager.UpdateUserProfileCoins(callback: heard), isAgreed =>
        {
            if (isAgreed)
                bought();
            else
                RollBack(pack, restoreLives);
        });
    }

    private static void RollBack(CoinData pack, Action restoreLives)
    {
        GameHost.Current.Files.SaveTogether();
        UserProfile.RefundCoins(pack.Price);
        foreach (var line in pack.PurchaseRewardsData)
        {
            if (line.IsLives)
                restoreLives();
            else
                (line with { RewardValue = -line.RewardValue }).Give();
        }

        // the lower balance may have arrived although its answer has not
        DataBaseManager.UpdateUserProfileCoins();
        Connection.TellOfFailure();
    }
}
