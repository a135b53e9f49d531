using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Spare.Motions;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class LateMotionTests
{
    [Fact]
    public void A_bar_that_is_shown_late_fills_only_from_then_on()
    {
        var host = new GameHost();
        GameStart.Prepare(host);
        var holder = new GameObject(host.Root);
        var bar = new ProgressBar(holder, 200) { IsOn = false, Share = 1 };
        bar.Add(new FillImage(bar));
        holder.Add(new ADObject(delay: 1));
        host.Run(0.9);
        Assert.False(bar.IsOn);
        host.Run(0.27);
        Assert.InRange(bar.Share, 0.35, 0.65);
        host.Run(0.3);
        Assert.Equal(1, bar.Share);
    }
}
