using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;
using Marrowbloom.Services;

namespace Marrowbloom.Game.Tests.Start;

/// <summary>A child with the game in its hands: whatever is tapped, typed or turned, nothing breaks.</summary>
public sealed class AnyTapTests
{
    private const int Actions = 800;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void Nothing_that_a_player_does_breaks_the_game(int seed)
    {
        var random = new Random(seed);
        var done = new Queue<string>();
        var host = new GameHost(new HostOptions { Seed = (ulong)seed });
        host.Provide<IServices>(new GameServices());
        GameStart.Begin(host);
        host.Run(6);
        UserProfile.CurrentLevel = seed * 10;
        try
        {
            for (var i = 0; i < Actions; i++)
            {
                done.Enqueue($"{StackManager.Instance.PeekScreen()?.Name}: {Act(host, random)}");
                if (done.Count > 12)
                    done.Dequeue();
                host.Run(random.NextDouble());
                host.Draw();
            }
        }
        catch (Exception error)
        {
            Assert.Fail($"{error}\nafter\n{string.Join('\n', done)}");
        }
    }

    private static string Act(GameHost host, Random random)
    {
        var (x, y) = (random.Next(host.Device.Width), random.Next(host.Device.Height));
        switch (random.Next(25))
        {
            case 0:
                host.Back();
                return "back";
            case 1:
                host.Input.Press(x, y);
                host.Input.Move(y, x);
                host.Input.Release(y, x);
                host.Step();
                return $"drag from {x},{y} to {y},{x}";
            case 2:
                host.Device = host.Device with { Width = random.Next(300, 2000), Height = random.Next(300, 2000) };
                return $"window of {host.Device.Width} x {host.Device.Height}";
            case 3:
                host.Away(x * 100);
                return $"away for {x * 100} s";
            case 4:
                host.Type("7\b21\n");
                return "type";
            default:
                host.Tap(x, y);
                return $"tap {x},{y}";
        }
    }
}
