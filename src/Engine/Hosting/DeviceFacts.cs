namespace Marrowbloom.Engine.Hosting;

/// <summary>What the game may know of the machine it runs on.</summary>
public sealed record DeviceFacts
{
    public int Width { get; init; } = 640;

    public int Height { get; init; } = 1136;

    public float Dpi { get; init; } = 160;

    public int MemoryMegabytes { get; init; } = 8192;

    public string System { get; init; } = "Headless";

    public string Model { get; init; } = "Headless";

    /// <summary>English name of the system's language, such as "German" or "ChineseTraditional".</summary>
    public string Language { get; init; } = "English";

    /// <summary>The two capitals of the system's country; empty where it names none.</summary>
    public string Country { get; init; } = "";

    public bool IsOnline { get; init; } = true;

    /// <summary>Whether it can remind the player of a game that is closed. No desktop does.</summary>
    public bool HasNotifications { get; init; }
}
