namespace Marrowbloom.Engine.Hosting;

/// <summary>The shell of a headless host: it opens nothing and remembers what it was asked for.</summary>
public sealed class SilentShell : IShell
{
    public string Clipboard { get; set; } = "";

    public string? LastLink { get; private set; }

    public bool IsWindowClosed { get; private set; }

    public bool OpenLink(string link)
    {
        LastLink = link;
        return true;
    }

    public void CloseWindow() => IsWindowClosed = true;
}
