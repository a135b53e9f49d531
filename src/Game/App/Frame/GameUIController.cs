using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;

namespace Marrowbloom.Game.App.Frame;

/// <summary>What the windows hang in, with the loading pictures above them.</summary>
public sealed class GameUIController : Singleton<GameUIController>
{
    private readonly LoadingOverlay _loadingScreen;
    private readonly LoadingOverlay _loadingHintScreen;

    public GameUIController(LoadingOverlay loadingScreen, LoadingOverlay loadingHintScreen)
    {
        _loadingScreen = loadingScreen;
        _loadingHintScreen = loadingHintScreen;
        Canvas = new UiCanvas(Host.Root, "Windows");
        var front = new UiCanvas(Host.Root, "Loading") { Layer = Layer.Loading };
        foreach (var overlay in (LoadingOverlay[])[loadingScreen, loadingHintScreen])
        {
            var place = new UiRect(front, overlay.GetType().Name) { IsOn = false };
            place.Fill();
            place.Add(overlay);
        }
    }

    /// <summary>The parent of all windows.</summary>
    public UiCanvas Canvas { get; }

    /// <summary>Whether the screen is smaller than 6.5 inches from corner to corner.</summary>
    public bool IsPhone
    {
        get
        {
            var (width, height, dpi) = ((double)Host.Device.Width, (double)Host.Device.Height, Host.Device.Dpi);
            return Math.Sqrt(width * width + height * height) / dpi < 6.5;
        }
    }

    /// <summary>Whether a loading picture is still to be seen.</summary>
    public bool IsLoading => _loadingScreen.Object.IsOn || _loadingHintScreen.Object.IsOn;

    /// <summary>Covers the screen for so many seconds, on the way into a level with a hint for the player.</summary>
    public void ShowLoading(double loadTime, bool withHint = false, bool fadesIn = false)
    {
        var (shown, other) = withHint ? (_loadingHintScreen, _loadingScreen) : (_loadingScreen, _loadingHintScreen);
        other.Object.IsOn = false;
        shown.ShowLoadingScreen(loadTime, fadesIn);
    }

    /// <summary>Covers the screen until <see cref="HideLoadingScreen"/>.</summary>
    public void ShowLoadingScreen() => _loadingScreen.ShowLoadingScreen(0, fadesIn: true);

    public void HideLoadingScreen() => _loadingScreen.HideLoadingScreen();
}
