using Marrowbloom.Engine.Desktop;

namespace Marrowbloom.Window.Tests;

public sealed class FramePaceTests
{
    [Theory]
    [InlineData(0, true, 0.001, 60)]
    [InlineData(59, true, 0.001, 60)]
    [InlineData(144, true, 0.001, 144)]
    [InlineData(144, false, 0.001, 20)]
    [InlineData(60, true, 0.025, 40)]
    public void Frames_come_no_faster_than_they_are_seen(int display, bool hasFocus, double work, int frames)
    {
        var pace = new FramePace();
        var count = 0;
        for (var now = 100.0; now < 110; count++)
        {
            now += work;
            var wait = pace.TakeTurn(now, display, hasFocus);
            now += wait > 0 ? wait + 0.001 : 0; // a sleep always lasts a little longer
        }

        Assert.Equal(frames, count / 10.0, 0.3);
    }
}
