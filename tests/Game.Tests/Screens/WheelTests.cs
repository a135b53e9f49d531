using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.Wheel;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class WheelTests
{
    private readonly GameHost _host = new();

    public WheelTests() => GameStart.Prepare(_host);

    [Fact]
    public void A_first_spin_wins_three_moves_and_later_ones_what_chance_gives()
    {
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Equal(3, WheelPrizes.Moves[WheelPrizes.Draw(_host.Effects, true)]));
        ScreenPreferences.FisrtSpin.Value = true;
        Assert.InRange(Enumerable.Range(0, 10000).Count(_ => WheelPrizes.Draw(_host.Effects, true) == 5), 1400, 1600);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(1.0 / 60)]
    [InlineData(1.0 / 144)]
    public void The_wheel_rests_on_what_was_drawn(double frame)
    {
        ScreenPreferences.FisrtSpin.Value = true;
        for (var spin = 0; spin < 30; spin++)
        {
            var wheel = Open();
            _host.Run(0.6 + spin * 0.1, frame); // also while it gathers speed
            _host.TapText("Stop");
            Assert.True(_host.RunUntil(() => StackManager.Instance.PeekScreen()?.Name == "Spin_Reward", step: frame));
            Assert.Equal(wheel.Result, wheel.Shown);
            PlayOn();
            ScreenPreferences.PaidSpinEndTime.Delete();
        }
    }

    [Fact]
    public void After_a_free_spin_two_days_of_spins_cost_ten_coins()
    {
        UserProfile.ResetCoins(15);
        Spin();
        Assert.Equal(15, UserProfile.CoinBalance);
        Assert.Matches("^2026-06-03 12:00:..$", ScreenPreferences.PaidSpinEndTime.Value);
        Spin();
        Assert.Equal(5, UserProfile.CoinBalance);
        _host.Away(48 * 3600);
        Spin();
        Assert.Equal(5, UserProfile.CoinBalance);
    }

    [Fact]
    public void The_wheel_goes_with_its_reward_whatever_came_between_them()
    {
        Open();
        _host.Run(2.1);
        _host.TapText("Stop");
        _host.Run(1);
        var late = StackManager.Instance.SpawnUIScreen<SpinHelp>()!;
        Assert.True(_host.RunUntil(() => StackManager.Instance.PeekScreen() is SpinReward));

        StackManager.Instance.PeekScreen()!.Close();
        late.Close();

        Assert.Null(StackManager.Instance.PeekScreen());
    }

    private void Spin()
    {
        Open();
        _host.Run(2.1);
        _host.TapText("Stop");
        _host.Run(0.6);
        _host.TapPicture("ui/round-close-grey"); // too late to leave
        _host.Back();
        _host.Run(0.6);
        _host.TapText("Stop");
        Assert.True(_host.RunUntil(() => StackManager.Instance.PeekScreen()?.Name == "Spin_Reward"));
        PlayOn();
    }

    private void PlayOn()
    {
        _host.Run(1);
        _host.TapText("Play on");
        _host.Run(1);
        Assert.Null(StackManager.Instance.PeekScreen());
    }

    private static SpinScreen Open() => (SpinScreen)StackManager.Instance.SpawnUIScreen("SpinScreen")!;
}
