using System.Diagnostics;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop;

/// <summary>Runs a game in a window of its own.</summary>
public static class DesktopGame
{
    private static readonly string NoGraphics = "No OpenGL was found to draw with. " + (OperatingSystem.IsLinux()
        ? "Install the graphics driver; on Debian and Ubuntu:\nsudo apt install libgl1 libgl1-mesa-dri"
        : "Install the driver that the maker of your graphics card offers.");

    /// <summary>A game that was just closed may still be saving.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    /// <summary>
    /// What this system lacks for any program of this kind, in words for the player; null: nothing. Ask it first of all.
    /// </summary>
    public static string? FindMissingLibrary() => SystemLibraries.FindMissing();

    /// <summary>Opens the window, begins the game and returns the exit code when the window closes.</summary>
    public static int Run(DesktopOptions options, Action<GameHost> start)
    {
        if (!TryTakeFolder(options, out var folder))
            return Refuse(options, $"{options.Title} is running already.");

        AppDomain.CurrentDomain.UnhandledException += (_, crash) => options.Log($"{crash.ExceptionObject}");
        using var hold = folder;
        XServer.SurviveRefusals();
        try
        {
            using var window = new MainWindow(options, start, new Preparation(options));
            window.Run();
            return 0;
        }
        catch (NoSuitableGraphicsDeviceException error)
        {
            options.Log(error.Message);
            return Refuse(options, NoGraphics);
        }
        catch (Exception error)
            when (error is DirectoryNotFoundException or PlatformNotSupportedException or FileLockedException)
        {
            return Refuse(options, error.Message);
        }
    }

    /// <summary>Says why the game can't start, and returns the exit code for that.</summary>
    public static int Refuse(DesktopOptions options, string reason)
    {
        options.Log(reason);
        if (options.ShowsRefusals && Machine.IsAttended)
            Sdl.ShowError(options.Title, reason);
        return 1;
    }

    private static bool TryTakeFolder(DesktopOptions options, out IDisposable? hold)
    {
        var start = Stopwatch.GetTimestamp();
        while (!FolderHold.TryTake(options.DataFolder, out hold))
        {
            if (Stopwatch.GetElapsedTime(start) > Patience)
                return false;
            Thread.Sleep(50);
        }

        return true;
    }
}
