using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Start;

/// <summary>Where the game begins, in a window and headless alike.</summary>
public static class GameStart
{
    /// <summary>Shows the loading picture and leads to the main menu.</summary>
    public static void Begin(GameHost host) => new GameObject(host.Root, "Start").Add<LoadingStage>();

    /// <summary>Makes all managers, for tests and tools that open a window or a level of their own.</summary>
    public static void Prepare(GameHost host) => Managers.Make(host);
}
