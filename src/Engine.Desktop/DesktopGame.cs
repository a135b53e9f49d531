using Marrowbloom.Engine.Hosting;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop;

/// <summary>Runs a game in a window of its own.</summary>
public static class DesktopGame
{
    private const string NoGraphics =
        "No OpenGL was found to draw with. Install the graphics driver; on Debian and Ubuntu: " +
        "sudo apt install libgl1 libgl1-mesa-dri";

    /// <summary>Opens the window, begins the game and returns the exit code when the window closes.</summary>
    public static int Run(DesktopOptions options, Action<GameHost> start)
    {
        try
        {
            using var window = new MainWindow(options, start, new Preparation(options));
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
