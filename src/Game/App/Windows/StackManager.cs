using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Input;

namespace Marrowbloom.Game.App.Windows;

/// <summary>
/// The open windows, one above the other, and the one way by which windows open and close. Windows are known by their
/// names; the start says which name makes which window.
/// </summary>
public sealed class StackManager : Singleton<StackManager>
{
    private readonly Dictionary<string, Func<Window>> _makers = [];
    private readonly Dictionary<string, Window> _kept = [];
    private readonly List<Window> _open = [];

    /// <summary>
    /// Tells of every window opened and closed. An opened one is shown by then, and what it covers not yet hidden. When
    /// a full screen closes, the one beneath is told first.
    /// </summary>
    public Signal<ScreenStatus> OnScreenStatusUpdatedEvent { get; } = new();

    /// <summary>What comes after a popup of this name was closed; set by the start.</summary>
    public Action<string>? FollowUp { get; set; }

    /// <summary>What the map "EpisodeScreen" does when it shows next.</summary>
    public EpisodeLevelData EpisodeData { get; set; }

    /// <summary>All names that can be opened.</summary>
    public IReadOnlyCollection<string> Names => _makers.Keys;

    /// <summary>Says which window a name makes.</summary>
    public void Register(string screenName, Func<Window> make) => _makers.Add(screenName, make);

    /// <summary>
    /// Opens a window above all others; an unknown name opens nothing. A kept window that is open already stays where
    /// it is in the stack.
    /// </summary>
    /// <param name="screenName">The window's name.</param>
    /// <param name="loadTime">Seconds for which a loading picture covers the change; 0: none.</param>
    /// <param name="prepare">Fills the window in before it is built.</param>
    public Window? SpawnUIScreen(string screenName, double loadTime = 0, Action<Window>? prepare = null)
    {
        if (!_makers.TryGetValue(screenName, out var make))
        {
            Host.Log($"There is no window '{screenName}'.");
            return null;
        }

        var frame = GameUIController.Instance;
        if (!_kept.TryGetValue(screenName, out var window))
        {
            var place = new UiRect(frame.Canvas, screenName) { IsOn = false };
            place.Fill();
            window = place.Add(make());
            if (window.IsKept)
                _kept.Add(screenName, window);
        }

        if (loadTime > 0)
        {
            InputController.DisableInputForDelay(loadTime);
            frame.ShowLoading(loadTime, window.LoadsWithHint);
        }

        prepare?.Invoke(window);
        var isOpenAlready = _open.Contains(window);
        // it is among the open ones from the start, since it may close itself as soon as it shows
        if (!isOpenAlready)
            _open.Add(window);
        window.Open(toTop: !isOpenAlready);
        if (window.IsOpen)
            OnScreenStatusUpdatedEvent.Emit(new ScreenStatus(true, window.Name));
        HideCovered();
        return window;
    }

    /// <summary>Opens a window of a known kind, filled in before it is built.</summary>
    public T? SpawnUIScreen<T>(string screenName, Action<T> prepare, double loadTime = 0)
        where T : class => SpawnUIScreen(screenName, loadTime, window => prepare((T)(object)window)) as T;

    /// <summary>The window on top, or none.</summary>
    public Window? PeekScreen() => _open.Count > 0 ? _open[^1] : null;

    /// <summary>The open window of this name, or none.</summary>
    public Window? Find(string screenName) => _open.Find(window => window.Name == screenName);

    /// <summary>The back key: the top window may refuse, else it closes.</summary>
    public void OnBackButtonPressed()
    {
        if (!InputController.CanInput || PeekScreen() is not { } top)
            return;
        if (top.BlocksInputOnBack)
            InputController.DisableInputForDelay(0.5);
        if (top.OnBackButton())
            Close(top);
    }

    /// <summary>Closes this window, wherever it stands, and lets follow what follows it.</summary>
    public void Close(Window window)
    {
        var name = window.Name;
        if (!Take(window))
            return;
        if (window.IsScreen && PeekScreen() is { } top)
            OnScreenStatusUpdatedEvent.Emit(new ScreenStatus(true, top.Name));
        OnScreenStatusUpdatedEvent.Emit(new ScreenStatus(false, name));
        if (!window.IsScreen)
            FollowUp?.Invoke(name);
    }

    /// <summary>Takes a window away for a flow that puts another in its place: nothing is told or follows.</summary>
    public bool Take(Window window)
    {
        if (!_open.Remove(window))
            return false;
        window.Leave();
        HideCovered();
        return true;
    }

    /// <summary>Shows a message under a title.</summary>
    public void ShowMessage(string titleId, string messageId) =>
        SpawnUIScreen<IMessageWindow>("CommonPopup", window => window.SetTexts(titleId, messageId));

    /// <summary>Opens the coin shop for a window that needs coins.</summary>
    public void OpenCoinShopScreen(string lastScreen) =>
        SpawnUIScreen<ICoinShop>("ShopScreen", shop => shop.LastScreen = lastScreen);

    protected override void OnShow() => Listen(Host.Input.BackPressed, OnBackButtonPressed);

    // only a full screen hides what is below it
    private void HideCovered()
    {
        var isCovered = false;
        for (var i = _open.Count - 1; i >= 0; i--)
        {
            _open[i].Cover(isCovered);
            isCovered |= _open[i].IsScreen;
        }
    }
}
