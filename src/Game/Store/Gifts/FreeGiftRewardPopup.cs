using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Store.Gifts;

/// <summary>Free coins for a new player who has come to level 4. They are paid once, before anything moves.</summary>
public sealed partial class FreeGiftRewardPopup : Window, INamedWindow
{
    internal const string GrantKind = "FreeGift";
    internal const string GrantId = "1";

    private const int CoinsToAdd = 20;

    // 2: the gift has been paid
    private const int Paid = 2;

    public static string ScreenName => "FreeGiftRewardPopup";

    public override bool ShowsCounters => true;

    protected override void OnShown()
    {
        if (!Pay())
            return;
        InputController.DisableInputForDelay(4.5);
        Run(StartCoinAnimation());
    }

    private static bool Pay()
    {
        var isDue = ProfilePreferences.FreeCoinsGiven.Value < Paid;
        ProfilePreferences.FreeCoinsGiven.Value = Paid;
        return isDue && Grants.Once(
            GrantKind, GrantId, () => UserProfile.AddCoins(CoinsToAdd, shouldUpdateAWS: true, CoinType.Free),
            isShared: true);
    }

    private IEnumerator<Wait> StartCoinAnimation()
    {
        // the counter waits for the first coin
        UserProfile.OnCoinUpdated.Emit(new(UserProfile.CoinBalance, 3.1));
        yield return Wait.Seconds(1.1);
        Host.Sound.Play("giftblastSound");
        Burst();
        yield return Wait.Seconds(1.5);
        for (var i = 0; i <= CoinsToAdd; i += 2)
        {
            SendCoin();
            yield return Wait.Seconds(0.05);
        }
    }
}
