using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.Start;

/// <summary>Where the game begins, in a window and headless alike.</summary>
public static class GameStart
{
    public static void Begin(GameHost host) => host.Log("Marrowbloom starts");
}
