using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class LivesTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(2, 1500, 4, "05:00")]
    [InlineData(0, 3599, 5, "")]
    [InlineData(3, 599, 3, "00:01")]
    public void The_time_away_is_credited(int lives, double away, int expected, string countdown)
    {
        foreach (var isClosed in (bool[])[false, true])
        {
            var host = _game.Start();
            LifeController.Instance.AddLife(5, isNewCycle: true);
            LifeController.Instance.ReduceLife(5 - lives);
            if (isClosed)
            {
                _game.Quit(host);
                host = _game.Start(away - SavedGame.Settled);
            }
            else
            {
                host.Clock.LocalOffset += TimeSpan.FromHours(1);
                host.Away(away);
            }

            var controller = LifeController.Instance;
            Assert.Equal(expected, controller.LivesCount);
            Assert.Equal(countdown, Text());
            host.Away(0); // who looks in twice waits no longer
            Assert.Equal(countdown, Text());
            host.Run(600);
            Assert.Equal(Math.Min(5, expected + 1), controller.LivesCount);
        }
    }

    [Fact]
    public void A_clock_that_was_set_back_costs_one_cycle_at_most()
    {
        var host = _game.Start();
        LifeController.Instance.ReduceLife(3);
        host.Clock.Utc -= TimeSpan.FromDays(1);
        host.Run(1);
        Assert.Equal("10:00", Text());

        _game.Quit(host);
        _game.Quit(_game.Start(-86400, runs: 0));
        _game.Start(600);
        Assert.Equal(3, LifeController.Instance.LivesCount);
    }

    [Fact]
    public void Infinite_lives_add_up_and_cost_nothing()
    {
        var host = _game.Start();
        var controller = LifeController.Instance;
        controller.ReduceLife(3);
        controller.StartInfiniteTimer(1800);
        controller.StartInfiniteTimer(3600);
        var shown = new List<LifeTimer>();
        controller.OnLifeTimerUpdateEvent.Subscribe(host.Root, shown.Add);
        host.Run(1.01);
        Assert.Equal(["1:29:59"], shown.Select(timer => timer.Text));
        controller.ReduceLife(1);
        Assert.Equal(5, controller.LivesCount);
        _game.Quit(host);

        host = _game.Start(25 * 60);
        Assert.True(LifeController.Instance.IsInfiniteTimer);
        host.Run(5400);
        Assert.Equal((5, false), (LifeController.Instance.LivesCount, LifeController.Instance.IsInfiniteTimer));
        Assert.Equal("", Text());

        // a clock that is set back brings them back no more
        _game.Quit(host);
        _game.Start(-5000);
        Assert.False(LifeController.Instance.IsInfiniteTimer);
    }

    [Fact]
    public void A_level_start_begins_the_countdown_and_the_fifth_life_ends_it()
    {
        var host = _game.Start();
        var controller = LifeController.Instance;
        var shown = new List<LifeTimer>();
        controller.OnLifeTimerUpdateEvent.Subscribe(host.Root, shown.Add);
        controller.ReduceLife(1);
        host.Run(605);
        Assert.Equal(5, controller.LivesCount);
        Assert.Equal(("10:00", "00:01"), (shown[0].Text, shown[^2].Text));
        Assert.Single(shown, timer => timer.IsFull);
    }

    private static string Text()
    {
        var text = "";
        var controller = LifeController.Instance;
        var news = controller.OnLifeTimerUpdateEvent.Subscribe(controller, timer => text = timer.Text);
        controller.RefreshTimerData();
        news.Stop();
        return text;
    }
}
