using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Game.Start;

/// <summary>Where the game begins, in a window and headless alike.</summary>
public static class GameStart
{
    /// <summary>Shows the loading picture and leads to the main menu.</summary>
    public static void Begin(GameHost host) => Begin(host, fields: null);

    /// <summary>The same with a configuration other than the packaged one.</summary>
    public static void Begin(GameHost host, IReadOnlyList<VerificationDetails>? fields) =>
        new GameObject(host.Root, "Start").Add(new LoadingStage(fields));

    /// <summary>Makes all managers, for tests and tools that open a window or a level of their own.</summary>
    public static void Prepare(GameHost host, IReadOnlyList<VerificationDetails>? fields = null) =>
        Managers.Make(host, fields is null ? null : new KeyManager(fields));
}
