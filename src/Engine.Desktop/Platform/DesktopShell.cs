using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>The system's clipboard and browser, and the game's own window.</summary>
internal sealed class DesktopShell(Action close) : IShell
{
    public string Clipboard
    {
        get => Sdl.ClipboardText;
        set => Sdl.ClipboardText = value;
    }

    public bool OpenLink(string link) =>
        // texts from the network reach this: a file or a program must never open
        Uri.TryCreate(link, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp)
        && Sdl.OpenUrl(uri.AbsoluteUri) == 0;

    public void CloseWindow() => close();
}
