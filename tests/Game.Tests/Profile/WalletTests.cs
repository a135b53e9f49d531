using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class WalletTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Coins_are_counted_by_where_they_come_from_and_go()
    {
        var host = _game.Start();
        var news = new List<CoinUpdate>();
        UserProfile.OnCoinUpdated.Subscribe(host.Root, news.Add);
        UserProfile.AddCoins(10, false, CoinType.Free);
        UserProfile.AddCoins(50, false, CoinType.Purchased);
        UserProfile.AddCoins(-20, false, CoinType.Purchased);
        Assert.False(UserProfile.DeductCoins(41, false));
        Assert.True(UserProfile.DeductCoins(15, false));
        Assert.Equal([new(10, 0), new(60, 0.5), new(40, 0.5), new(25, 0)], news);
        _game.Quit(host);

        host = _game.Start();
        Assert.Equal((25, 10), (UserProfile.CoinBalance, UserProfile.FreeCoin));
        Assert.Equal((30, 15), (UserProfile.PurchasedCoin, UserProfile.SpentCoin));
        var level = UserProfile.GetLevelData(1)!;
        Assert.Equal((10, 15), (level.FreeCoins, level.TotalSpentCoin));
        Assert.Equal(15, UserProfile.Sessions.GetSessionData(1)!.TotalSpentCoins);
    }

    [Fact]
    public void The_counter_shows_bought_coins_half_a_second_later_and_others_at_once()
    {
        var host = _game.Start();
        UserProfile.ResetCoins(0);
        var number = new CoinCounter(GameUIController.Instance.Canvas).All<UiText>().Single();
        UserProfile.AddCoins(1200, false, CoinType.Free);
        host.Run(0.05);
        Assert.Equal("1,200", number.Text);
        UserProfile.AddCoins(50, false, CoinType.Purchased);
        host.Run(0.45);
        Assert.Equal("1,200", number.Text);
        host.Run(0.1);
        Assert.Equal("1,250", number.Text);
    }

    [Fact]
    public void Boosters_are_held_used_and_stored()
    {
        var host = _game.Start();
        UserProfile.SetPowerCount(7, 3, isPowerUsed: false);
        UserProfile.SetPowerCount(7, 2, isPowerUsed: true);
        UserProfile.SetPowerCount(42, 5, isPowerUsed: true);
        ProfilePreferences.PowerStatus(3).Value = true;
        _game.Quit(host);
        _game.Start();
        Assert.Equal((2, 0), (UserProfile.GetPowerCount(7), UserProfile.GetPowerCount(42)));
        Assert.Equal((1, 0), (ProfilePreferences.TotalPowerUsed(7).Value, ProfilePreferences.TotalPowerUsed(42).Value));
        Assert.Equal([3], UserProfile.GetUnlockpowerIds());
    }
}
