using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Unsaved;
using Marrowbloom.Game.Tests.Cloud;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class UnsavedTests
{
    [Fact]
    public void A_disk_that_refuses_is_told_of_once_tried_again_and_told_of_before_the_game_closes()
    {
        using var device = new Device().Start().Settle();
        var (host, isFull) = (device.Host, true);
        Assert.True(host.TryClose());
        host.Files.Disk!.BeforeChange = _ => _ = isFull ? throw new IOException("No space left on device") : "";
        Earn();
        Assert.False(((UnsavedScreen)StackManager.Instance.PeekScreen()!).IsClosing);
        host.TapText("OK");
        host.Run(1);
        Earn();
        Assert.NotEqual(UnsavedScreen.ScreenName, device.Top);

        Assert.False(host.TryClose());
        host.Run(1);
        Assert.Equal(UnsavedScreen.ScreenName, device.Top);
        Assert.True(host.TryClose()); // whoever closes it again has answered
        host.TapText("Stay");
        host.Run(1);
        Assert.False(host.TryClose());

        isFull = false;
        host.Run(12);
        host.Files.Writer!.WaitUntilIdle();
        host.Run(1);
        Assert.NotEqual(UnsavedScreen.ScreenName, device.Top);
        Assert.True(host.TryClose());
        var coins = UserProfile.CoinBalance;
        _ = new Profile.Cuts(host, changesBefore: 0);
        device.Start();
        Assert.Equal(coins, UserProfile.CoinBalance);

        void Earn()
        {
            UserProfile.AddCoins(7, shouldUpdateAWS: false, CoinType.Free);
            host.Step();
            host.Files.Flush();
            host.Run(2);
        }
    }
}
