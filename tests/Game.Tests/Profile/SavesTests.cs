using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class SavesTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_free_gift_is_paid_once_although_the_game_is_killed_500_times()
    {
        const int KillsInARow = 20;
        var chance = new RandomStream(12);
        for (var player = 0; player < 500 / KillsInARow; player++)
        {
            using var game = new SavedGame();
            game.Quit(game.Start(runs: 0));
            for (var kill = 0; kill < KillsInARow; kill++)
            {
                var host = game.Start(runs: 0);
                var isPaid = ProfilePreferences.FreeCoinsGiven.Value == 2;
                var coins = isPaid ? 20 : 0;
                Assert.Equal((coins, coins), (UserProfile.CoinBalance, UserProfile.GetLevelData(1)!.FreeCoins));

                // the kills come later and later, so that most of them fall before the gift is safe
                var cuts = new Cuts(host, chance.Next(0, 2 + kill));
                StackManager.Instance.SpawnUIScreen("FreeGiftRewardPopup");
                host.Run(0.05);
                host.Files.Flush();
                cuts.Now();
            }

            var last = game.Start(runs: 0);
            StackManager.Instance.SpawnUIScreen("FreeGiftRewardPopup");
            last.Run(0.05);
            Assert.Equal(20, UserProfile.CoinBalance);
        }
    }

    [Fact]
    public void A_grant_is_remembered_by_kind_and_id_also_when_another_player_takes_over()
    {
        var host = _game.Start();
        Assert.True(Grants.Once("Box", "monday", () => { }) && Grants.Once("Prize", "monday", () => { }));
        UserProfile.DeleteUserData();
        _game.Quit(host);
        _game.Start();
        Assert.False(Grants.Once("Box", "monday", () => Assert.Fail("given twice")));
    }

    [Fact]
    public void A_start_with_locked_files_ends_and_the_next_finds_all_as_it_was()
    {
        var host = _game.Start();
        UserProfile.AddCoins(70, false, CoinType.Free);
        _game.Quit(host);
        using (File.Open(Path.Combine(_game.Folder, "UserData.xml"), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            var locked = new GameHost(new HostOptions { DataFolder = _game.Folder, IsHeadless = false });
            locked.Files.Patience = TimeSpan.Zero;
            GameStart.Begin(locked);
            Assert.Throws<FileLockedException>(() => locked.Run(1));
            locked.Quit();
        }

        _game.Start();
        Assert.Equal(70, UserProfile.CoinBalance);
    }

    [Fact]
    public void A_save_that_can_never_be_written_is_told_like_a_full_disk()
    {
        var host = _game.Start();
        UserProfile.File.Powers.First().SetAttributeValue("Desc", "\u0001");
        UserProfile.AddCoins(70, false, CoinType.Free);
        host.Files.Flush();
        Assert.True(host.Files.IsRefusing);
    }

    // the second was written before a file said whose it is
    [Theory]
    [InlineData("LevelData.xml", "UserData.xml", true)]
    [InlineData("LevelData.xml", "SessionDetails.xml", false)]
    [InlineData("LevelData.xml", "SpecialEvent_LevelData.xml", true)]
    [InlineData("UserData.xml", "LevelData.xml", true)]
    public void A_file_with_another_files_content_is_damage(string file, string other, bool saysWhose)
    {
        var host = _game.Start();
        for (var level = 2; level <= 45; level++)
            UserProfile.CreatenodeWithDefaultValue(level);
        UserProfile.AddCoins(70, false, CoinType.Free);
        _game.Quit(host);
        _game.Quit(_game.Start());
        File.Copy(Path.Combine(_game.Folder, file), Path.Combine(_game.Folder, file + ".old"), overwrite: true);
        if (saysWhose)
            File.Copy(Path.Combine(_game.Folder, other), Path.Combine(_game.Folder, file), overwrite: true);
        else
            _game.Write(file, "<Resources><Session SessionId='1' /></Resources>");

        _game.Start();
        Assert.Equal((45, 70), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance));
    }

    [Fact]
    public void An_absurd_reward_takes_nothing_away()
    {
        _game.Start();
        UserProfile.SetPowerCount(1, 5, isPowerUsed: false);
        RewardList.Pay(RewardList.GetRewardsList($"Hammer_{int.MaxValue},InfiniteLife_{int.MaxValue}"));
        Assert.True(UserProfile.GetPowerCount(1) > 5 && LifeController.Instance.IsInfiniteTimer);
    }

    [Fact]
    public void Without_their_files_the_player_begins_anew()
    {
        var host = _game.Start();
        UserProfile.AddCoins(70, false, CoinType.Free);
        UserProfile.CreatenodeWithDefaultValue(2);
        UserProfile.CreatePurchaseDetailsNode(new() { PurchasedCoins = 70 });
        UserProfile.DeleteAllFiles();
        _game.Quit(host);

        _game.Start();
        Assert.Equal((0, 1), (UserProfile.CoinBalance, UserProfile.LastUnlokedLevel));
        Assert.Empty(UserProfile.PurchaseDetails);
    }

    [Fact]
    public void Well_formed_nonsense_is_not_believed()
    {
        _game.Write("UserData.xml", "<html/>");
        _game.Write("UserData.xml.old", "<Resources><Coin value='2147483640' /></Resources>");
        _game.Write("LevelData.xml", "<html/>");
        _game.Write("LevelData.xml.old", """
            <Resources>
              <level LevelNo='1' TotalSpentCoin='2147483647' /><level LevelNo='2' TotalSpentCoin='5' />
              <level LevelNo='200000' /><level LevelNo='2' TotalSpentCoin='7' LevelStar='200' />
            </Resources>
            """);
        _game.Start();
        Assert.Equal((2, int.MaxValue), (UserProfile.LastUnlokedLevel, UserProfile.SpentCoin));

        Assert.Equal([0, 3], UserProfile.LevelDetails.Select(level => level.LevelStar));
        UserProfile.AddCoins(20, false, CoinType.Free);
        Assert.Equal(int.MaxValue, UserProfile.CoinBalance);
        UserProfile.ResetCoins(5);
        UserProfile.AddCoins(-20, false, CoinType.Free);
        Assert.Equal(0, UserProfile.CoinBalance);
    }
}
