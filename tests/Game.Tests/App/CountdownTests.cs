using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.App;

public sealed class CountdownTests
{
    private readonly GameHost _host = new();
    private readonly Countdown _countdown;
    private readonly CountdownText _text;
    private int _ends;

    public CountdownTests()
    {
        GameStart.Prepare(_host);
        _countdown = new Countdown(_host.Root);
        _countdown.Ended.Connect(_host.Root, () => _ends++);
        _text = new CountdownText(new UiCanvas(_host.Root), _countdown, Ink.Plain, new(200, 40));
    }

    [Fact]
    public void Time_away_counts_and_the_end_is_told_once()
    {
        _countdown.Start(TimeSpan.FromSeconds(1));
        _countdown.Start(TimeSpan.FromSeconds(5000));
        _host.Away(3600);
        _host.Run(0.3);
        Assert.Equal(("00:23:19", 0), (_text.Text, _ends));
        _host.Away(2000);
        _host.Run(3);
        Assert.Equal(("00:00:00", 1, false), (_text.Text, _ends, _countdown.IsRunning));

        _countdown.Start(TimeSpan.FromSeconds(-5));
        _countdown.Stop();
        _host.Run(3);
        Assert.Equal(1, _ends);
    }

    [Fact]
    public void Nothing_is_allocated_between_two_seconds_or_while_the_text_is_hidden()
    {
        _countdown.Start(TimeSpan.FromHours(100));
        _host.Run(3.3);
        Assert.Equal((0, "99:59:56"), (BytesIn(0.5), _text.Text));
        _text.IsOn = false;
        Assert.Equal(0, BytesIn(2));
        _text.IsOn = true;
        Assert.Equal("99:59:54", _text.Text);
    }

    private long BytesIn(double seconds)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        _host.Run(seconds);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
