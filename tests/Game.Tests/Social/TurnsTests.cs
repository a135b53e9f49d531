using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Tournaments;
using Marrowbloom.Game.Tournaments.Slot;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Social;

/// <summary>Kim and Robin share a computer: each has what they have won and begun, whoever plays meanwhile.</summary>
public sealed class TurnsTests
{
    private static TournamentController Star => SlotTournaments.Star;

    [Theory]
    [InlineData("Kim", "Robin")]
    [InlineData("Robin", "Kim")]
    public void A_ranking_that_ends_during_the_others_turn_pays_its_winner_once(string winner, string other)
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        game.Device.AddPlayer("Robin", 40);
        game.Device.Connect("Kim");
        SwitchTo(game.Device, winner);
        Star.IncreamentTournamentScore(600);
        SwitchTo(game.Device, other);
        Assert.Equal((true, 0), (Star.IsRunning, Star.Score));
        game.Restart(3 * RankingGame.Day);
        Assert.False(Star.DoShowRewardScreen);
        var before = RankingGame.Powers;

        SwitchTo(game.Device, winner);
        Assert.True(Star.DoShowRewardScreen);
        var (hammers, rainbows, bombs) = RankingGame.Powers;
        Star.CallClaim(_ => { });
        game.Run(2);
        SwitchTo(game.Device, other);
        Assert.Equal((before, false), (RankingGame.Powers, Star.DoShowRewardScreen));
        SwitchTo(game.Device, winner);
        Assert.Equal(
            ((hammers + 1, rainbows + 1, bombs + 1), false), (RankingGame.Powers, Star.DoShowRewardScreen));
    }

    [Fact]
    public void Each_opens_their_own_welcome_box()
    {
        using var device = new Device().StartAt(4);
        device.AddPlayer("Robin", 4);
        ProfilePreferences.FreeCoinsGiven.Value = 1;
        device.Connect("Kim");
        foreach (var (name, coins) in new[] { ("Robin", 20), ("Kim", 20), ("Robin", 0), ("Kim", 0) })
        {
            device.Start().Settle();
            SwitchTo(device, name);
            var before = UserProfile.CoinBalance;
            device.OpenMap();
            device.Settle();
            Assert.Equal((name, before + coins), (name, UserProfile.CoinBalance));
        }
    }

    [Fact]
    public void What_one_has_bought_never_counts_for_the_other()
    {
        using var device = new Device().StartAt(12);
        device.AddPlayer("Robin", 12);
        device.Connect("Kim");
        var pack = GoodsCatalogue.InAppData.First(product => product.Coins > 0);
        PurchaseGrant.UpdateInappInAWS(pack, new("receipt", pack.Sku), "");
        device.Faults.Rule = call => call.Target == Tables.Purchases.Name ? Fault.Delay(6) : null;
        device.Host.Run(1);
        var kims = (UserProfile.CoinBalance, UserProfile.PurchasedCoin, UserProfile.PurchaseDetails.Count);
        SwitchTo(device, "Robin");
        device.Start().Settle();
        Assert.Equal((120, 0, 0),
            (UserProfile.CoinBalance, UserProfile.PurchasedCoin, UserProfile.PurchaseDetails.Count));
        using (var elsewhere = new Device(device).StartAt(1))
        {
            elsewhere.Connect("Robin");
            Assert.Equal(120, UserProfile.CoinBalance);
        }

        device.Start().Settle();
        SwitchTo(device, "Kim");
        Assert.Equal(
            kims, (UserProfile.CoinBalance, UserProfile.PurchasedCoin, UserProfile.PurchaseDetails.Count));

        // nor where the preferences are lost
        SwitchTo(device, "Robin");
        device.Host.Quit();
        foreach (var copy in Directory.GetFiles(device.Folder, "Preferences*"))
            File.Delete(copy);
        device.Start().Settle();
        Assert.Equal((120, 0), (UserProfile.CoinBalance, UserProfile.PurchasedCoin));
    }

    private static void SwitchTo(Device device, string name)
    {
        if (SocialIdentity.MeName == name)
            return;
        FacebookManager.Logout();
        device.Connect(name);
        Assert.Equal((name, false), (SocialIdentity.MeName, DataBaseManager.IsUserChanged));
    }
}
