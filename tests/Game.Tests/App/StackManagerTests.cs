using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.App;

public sealed class StackManagerTests
{
    private readonly List<string> _news = [];
    private readonly List<string> _log = [];
    private readonly GameHost _host;
    private readonly StackManager _stack;

    public StackManagerTests()
    {
        _host = new GameHost(new HostOptions { Log = _log.Add });
        GameStart.Prepare(_host);
        _stack = StackManager.Instance;
        _stack.Register("Map", () => new TestWindow(isScreen: true, isKept: true));
        _stack.Register("Level", () => new TestWindow(isScreen: true));
        _stack.Register("Question", () => new TestWindow { Followed = name => _news.Add($"after {name}") });
        _stack.OnScreenStatusUpdatedEvent.Subscribe(
            _host.Root, news => _news.Add($"{(news.IsSpawned ? "open" : "closed")} {news.ScreenName}"));
    }

    [Fact]
    public void Only_a_full_screen_hides_what_is_below_it()
    {
        var map = _stack.SpawnUIScreen("Map")!;
        var question = _stack.SpawnUIScreen("Question")!;
        Assert.True(map.IsShown && question.IsShown);
        var level = _stack.SpawnUIScreen("Level")!;
        Assert.False(map.IsShown || question.IsShown);

        _news.Clear();
        level.Close();
        Assert.True(map.IsShown && question.IsShown);
        question.Close();
        Assert.Equal(["open Question", "closed Level", "closed Question", "after Question"], _news);
        _host.Run(1);
        Assert.False(level.IsAlive || question.IsAlive);
        Assert.Equal(map, _stack.PeekScreen());
    }

    [Fact]
    public void A_window_closes_itself_and_not_what_lies_above_it()
    {
        var below = _stack.SpawnUIScreen("Question")!;
        var above = _stack.SpawnUIScreen("Question")!;
        below.Name = "Renamed";
        _news.Clear();
        below.Close();
        below.Close();
        Assert.Equal(above, _stack.PeekScreen());
        Assert.Equal(["closed Renamed", "after Renamed"], _news);
    }

    [Fact]
    public void A_kept_window_comes_back_even_while_it_is_closing()
    {
        var map = _stack.SpawnUIScreen("Map")!;
        map.Close();
        _host.Run(0.1);
        Assert.Equal(map, _stack.SpawnUIScreen("Map"));
        _host.Run(1);
        Assert.True(map.IsShown);
        map.Close();
        _host.Run(1);
        Assert.True(map is { IsShown: false, IsAlive: true });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_window_may_close_itself_while_it_opens(bool isScreen)
    {
        var below = _stack.SpawnUIScreen("Map")!;
        _stack.Register("Mistake", () => new TestWindow(isScreen) { ClosesAtOnce = true });
        _stack.SpawnUIScreen("Mistake");
        _host.Run(1);
        Assert.Equal(below, _stack.PeekScreen());
        Assert.True(below.IsShown && _host.Gate.IsOpen);
        Assert.Empty(_log);
    }

    [Fact]
    public void An_unknown_name_opens_nothing_and_is_logged()
    {
        Assert.Null(_stack.SpawnUIScreen("Nowhere", loadTime: 1));
        Assert.Null(_stack.PeekScreen());
        Assert.Contains(_log, line => line.Contains("Nowhere", StringComparison.Ordinal));
        Assert.True(_host.Gate.IsOpen);
    }

    [Fact]
    public void A_loading_picture_refuses_input_as_long_as_it_is_seen()
    {
        _stack.SpawnUIScreen("Question");
        GameUIController.Instance.ShowLoading(1.5);
        var picture = _host.Root.Children[^1].Children[0];
        _host.Run(1.2);
        _host.Back();
        Assert.Equal(1, picture.Alpha);
        _host.Run(0.2);
        Assert.InRange(picture.Alpha, 0.1f, 0.9f);
        _host.Run(0.3);
        Assert.False(_host.Gate.IsOpen);
        Assert.NotNull(_stack.PeekScreen());
        _host.Run(0.1);
        Assert.True(_host.Gate.IsOpen);
        _host.Back();
        Assert.Null(_stack.PeekScreen());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_back_key_obeys_the_gate_where_the_windows_own_buttons_do(bool ignoresGate)
    {
        _stack.Register("Login", () => new TestWindow(ignoresGate: ignoresGate));
        var login = _stack.SpawnUIScreen("Login")!;
        _host.Run(1);
        var hold = _host.Gate.Hold(_host.Root);
        _host.Back();
        Assert.Equal(ignoresGate, !login.IsOpen);
        hold.Stop();
        _host.Back();
        Assert.False(login.IsOpen);
    }

    private sealed class TestWindow(bool isScreen = false, bool isKept = false, bool ignoresGate = false) : Window
    {
        public override bool IgnoresGate => ignoresGate;

        public override bool IsScreen => isScreen;

        public override bool IsKept => isKept;

        public bool ClosesAtOnce { get; init; }

        public Action<string>? Followed { get; init; }

        protected internal override void FollowUp() => Followed?.Invoke(Name);

        protected override void OnShown()
        {
            if (ClosesAtOnce)
                Close();
        }

        protected override void Build(UiRect root)
        {
        }
    }
}
