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
            var wait = pace.TakeTurn(now, display, hasFocus, isTouched: false, foreground: (ulong)count);
            now += wait > 0 ? wait + 0.001 : 0; // a sleep always lasts a little longer
        }

        Assert.Equal(frames, count / 10.0, 0.3);
    }

    [Fact]
    public void Pictures_are_saved_while_only_scenery_moves_and_nobody_touches_anything()
    {
        var (pace, now, seen) = (new FramePace(), 100.0, 1ul);

        Assert.Equal(60, Rate(2, isTouched: true));
        Assert.Equal(60, Rate(2.5));
        _ = Rate(1); // it comes to rest
        Assert.Equal(30, Rate(5));
        Assert.Equal(60, Rate(5, isMoving: true));
        Assert.Equal(30, Rate(5));

        // the mouse ends a wait, and the next picture comes no later than any other
        Assert.Equal(1 / 60.0, pace.TakeTurn(now - 0.03, 60, hasFocus: true, isTouched: true, seen), 0.001);

        double Rate(double seconds, bool isTouched = false, bool isMoving = false)
        {
            var count = 0;
            for (var end = now + seconds; now < end; count++)
                now += 0.001 + pace.TakeTurn(now + 0.001, 60, hasFocus: true, isTouched, isMoving ? ++seen : seen);
            return Math.Round(count / seconds);
        }
    }
}
