using Marrowbloom.Engine.Hosting;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop;

/// <summary>Runs a game in a window of its own.</summary>
public static class DesktopGame
{
    private const string NoGraphics =
        "Marrowbloom found no OpenGL to draw with. Install the graphics driver; on Debian and Ubuntu: " +
        "sudo apt install libgl1 libgl1-mesa-dri";

    /// <summary>Opens the window, calls <paramref name="start"/> once and returns the exit code when the window closes.</summary>
    public static int Run(DesktopOptions options, Action<GameHost> start)
    {
        try
        {
            using var window = new MainWindow(options, start);
            window.Run();
            return 0;
        }
        catch (Exception error) when (error is NoSuitableGraphicsDeviceException)
        {
            Console.Error.WriteLine($"{NoGraphics} ({error.Message})");
            return 1;
        }
    }
}
