using Marrowbloom.Board.Spare;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests;

public sealed class OrnamentTests
{
    private readonly GameHost _host = new();

    [Fact]
    public void A_disco_ball_dances_again_and_again_four_to_nine_seconds_apart()
    {
        var ball = new DiscoBall(_host.Root);
        for (var dance = 0; dance < 20; dance++)
        {
            var (last, start) = (ball.Danced, _host.Clock.Game);
            Assert.True(_host.RunUntil(() => ball.Danced != last, 10));
            Assert.InRange(ball.Danced - start, 3.9, 9.1);
        }
    }

    [Fact]
    public void A_butterfly_that_was_hidden_glints_no_more()
    {
        var butterfly = new Butterfly(_host.Root);
        _host.Run(6.5);
        Assert.Equal(6, butterfly.Glinted, 0.1);

        butterfly.IsOn = false;
        butterfly.IsOn = true;
        _host.Run(13);
        Assert.Equal(6, butterfly.Glinted, 0.1);
    }

    [Fact]
    public void A_jump_is_over_half_a_second_after_the_landing()
    {
        var frog = new Frog(_host.Root);
        frog.StartJumpAnimation();
        frog.StartJumpOverAnimation(1);

        _host.Run(1.4);
        Assert.True(frog.JumpAnimationRunning);
        _host.Run(0.2);
        Assert.False(frog.JumpAnimationRunning);
    }
}
