using Marrowbloom.Engine.Hosting;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop;

/// <summary>Runs a game in a window of its own.</summary>
public static class DesktopGame
{
    private const string NoGraphics =
        "No OpenGL was found to draw with. Install the graphics driver; on Debian and Ubuntu: " +
        "sudo apt install libgl1 libgl1-mesa-dri";

    /// <summary>Opens the window, calls <paramref name="start"/> and returns the exit code when the window closes.</summary>
    /// <param name="options">The window's name and such.</param>
    /// <param name="start">Begins the game on its host. It is called for a headless host as well, see <see cref="Preparation"/>.</param>
    public static int Run(DesktopOptions options, Action<GameHost> start)
    {
        try
        {
            using var window = new MainWindow(options, start, Task.Run(() => Preparation.Run(options, start)));
            window.Run();
            return 0;
        }
        catch (NoSuitableGraphicsDeviceException error)
        {
            options.Log($"{NoGraphics} ({error.Message})");
            return 1;
        }
        catch (DirectoryNotFoundException error)
        {
            options.Log(error.Message);
            return 1;
        }
    }
}
