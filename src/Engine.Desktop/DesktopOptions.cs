using Marrowbloom.Engine.Desktop.Platform;

namespace Marrowbloom.Engine.Desktop;

/// <summary>What a game says about its window.</summary>
public sealed record DesktopOptions
{
    /// <summary>Stands on the window, and names the folder of what players keep.</summary>
    public required string Title { get; init; }

    /// <summary>Where players' files lie; unless it is given, where this system keeps a program's data.</summary>
    public string DataFolder
    {
        get => field ?? Machine.DataFolder(Title);
        init;
    }

    /// <summary>
    /// Whether the game is told of the network. Looking opens a socket; without it the game counts as online.
    /// </summary>
    public bool WatchesNetwork { get; init; } = true;

    /// <summary>What the game takes for the time.</summary>
    public Func<DateTimeOffset> ReadTime { get; init; } = static () => Machine.LocalTime(DateTime.UtcNow);

    /// <summary>Called once, when the first picture stands on the screen.</summary>
    public Action? FirstPicture { get; init; }

    /// <summary>Whether a box of the system says why the game can't start: players have no console.</summary>
    public bool ShowsRefusals { get; init; }

    // PERF: the console opens with the first message, not with the window
    public Action<string> Log { get; init; } = WriteToConsole;

    private static void WriteToConsole(string message)
    {
        try
        {
            Console.Error.WriteLine(message);
        }
        catch (IOException)
        {
            // it goes to a file on a full disk, or the terminal is closed: no message is worth the game
        }
    }
}
