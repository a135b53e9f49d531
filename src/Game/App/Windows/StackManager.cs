using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Input;

namespace Marrowbloom.Game.App.Windows;

/// <summary>
/// The open windows, one above the other, and the one way by which windows open and close. Windows are known by their
/// names, which the areas register. Who stands below a window's folder asks for it by an interface: its role.
/// </summary>
public sealed class StackManager : Singleton<StackManager>
{
    private readonly Dictionary<string, Func<Window>> _makers = [];
    private readonly List<(Type Kind, string Name)> _kinds = [];
    private readonly Dictionary<string, Window> _kept = [];
    private readonly List<Window> _open = [];
    private bool _isAsked;

    /// <summary>
    /// Tells of every window opened and closed. An opened one is shown by then, and what it covers not yet hidden. When
    /// a full screen closes, the one beneath is told first.
    /// </summary>
    public Signal<ScreenStatus> OnScreenStatusUpdatedEvent { get; } = new();

    /// <summary>A window was opened, and not just uncovered: once for each time the player comes to it.</summary>
    public Signal<Window> Opened { get; } = new();

    /// <summary>Other windows are open than before, also after one was taken away.</summary>
    public Signal Changed { get; } = new();

    /// <summary>When that was, the last time.</summary>
    public double ChangedAt { get; private set; }

    /// <summary>
    /// The player has left the last of the selling windows, and no other took its place in that step.
    /// </summary>
    public Signal ShoppingEnded { get; } = new();

    /// <summary>What the map does when it shows next.</summary>
    public EpisodeLevelData EpisodeData { get; set; }

    /// <summary>All names that can be opened.</summary>
    public IReadOnlyCollection<string> Names => _makers.Keys;

    /// <summary>Makes a window known, so that it can be opened.</summary>
    public void Register<T>()
        where T : Window, INamedWindow, new() => Register(T.ScreenName, () => new T());

    /// <summary>The same for a window that is made with arguments, or has several names.</summary>
    public void Register<T>(string screenName, Func<T> make)
        where T : Window
    {
        _makers.Add(screenName, make);
        _kinds.Add((typeof(T), screenName));
    }

    /// <summary>
    /// Opens the window that plays a role; of several, the one registered last. Nothing if there is none.
    /// </summary>
    public TRole? Open<TRole>(Action<TRole>? prepare = null, double loadTime = 0)
        where TRole : class
    {
        var name = _kinds.FindLast(row => row.Kind.IsAssignableTo(typeof(TRole))).Name ?? typeof(TRole).Name;
        return SpawnUIScreen<TRole>(name, window => prepare?.Invoke(window), loadTime);
    }

    /// <summary>Opens a window above all others; nothing if no area has registered it.</summary>
    /// <param name="prepare">Fills the window in before it is built.</param>
    /// <param name="loadTime">Seconds for which a loading picture covers the change; 0: none.</param>
    public T? SpawnUIScreen<T>(Action<T>? prepare = null, double loadTime = 0)
        where T : Window, INamedWindow => SpawnUIScreen<T>(T.ScreenName, window => prepare?.Invoke(window), loadTime);

    /// <summary>
    /// The same by a name, for one that comes out of data or that several windows of a type share. An unknown name
    /// opens nothing. A kept window that is open already stays where it is in the stack.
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

        window.ComesByItself = !_isAsked;
        prepare?.Invoke(window);
        var isOpenAlready = _open.Contains(window);
        // it is among the open ones from the start, since it may close itself as soon as it shows
        if (!isOpenAlready)
            _open.Add(window);
        window.Open(toTop: !isOpenAlready);
        if (window.IsOpen)
            OnScreenStatusUpdatedEvent.Emit(new ScreenStatus(true, window));
        HideCovered();
        if (window.IsOpen && !isOpenAlready)
            Opened.Emit(window);
        return window;
    }

    /// <summary>The same for a name behind which a known kind of window stands.</summary>
    public T? SpawnUIScreen<T>(string screenName, Action<T> prepare, double loadTime = 0)
        where T : class => SpawnUIScreen(screenName, loadTime, window => prepare((T)(object)window)) as T;

    /// <summary>Does what a pressed button is for: the player has asked for the window that opens in it.</summary>
    public void Obey(Action press)
    {
        _isAsked = true;
        try
        {
            press();
        }
        finally
        {
            _isAsked = false;
        }
    }

    /// <summary>The window on top, or none.</summary>
    public Window? PeekScreen() => _open.Count > 0 ? _open[^1] : null;

    /// <summary>The open window of this name, or none.</summary>
    public Window? Find(string screenName) => _open.Find(window => window.Name == screenName);

    /// <summary>The topmost open window of this class or role, or none.</summary>
    public T? Find<T>()
        where T : class => _open.FindLast(static window => window is T) as T;

    /// <summary>Whether any open window is like this.</summary>
    public bool Has(Predicate<Window> test) => _open.Exists(test);

    /// <summary>The back key: the top window may refuse, else it closes.</summary>
    public void OnBackButtonPressed()
    {
        if (PeekScreen() is not { } top || !(InputController.CanInput || top.IgnoresGate))
            return;
        if (top.BlocksInputOnBack)
            InputController.DisableInputForDelay(0.5);
        if (top.OnBackButton())
            Close(top);
    }

    /// <summary>Closes this window, wherever it stands, and lets follow what follows it.</summary>
    public void Close(Window window)
    {
        if (!Take(window))
            return;
        if (window.IsScreen && PeekScreen() is { } top)
            OnScreenStatusUpdatedEvent.Emit(new ScreenStatus(true, top));
        OnScreenStatusUpdatedEvent.Emit(new ScreenStatus(false, window));
        _isAsked = false; // what follows lies where the pressed button was
        window.FollowUp();
    }

    /// <summary>Takes a window away for a flow that puts another in its place: nothing is told or follows.</summary>
    public bool Take(Window window)
    {
        if (!_open.Remove(window))
            return false;
        window.Leave();
        if (window is ISellingWindow)
        {
            Cancel(nameof(EndShopping));
            After(0, EndShopping, nameof(EndShopping));
        }

        HideCovered();
        return true;
    }

    /// <summary>Shows a message under a title.</summary>
    public void ShowMessage(string titleId, string messageId) =>
        Open<IMessageWindow>(window => window.SetTexts(titleId, messageId));

    /// <summary>Opens the coin shop for a window that needs coins.</summary>
    public void OpenCoinShopScreen(string lastScreen) => Open<ICoinShop>(shop => shop.LastScreen = lastScreen);

    protected override void OnShow() => Listen(Host.Input.BackPressed, OnBackButtonPressed);

    private void EndShopping()
    {
        if (Find<ISellingWindow>() is null)
            ShoppingEnded.Emit();
    }

    // only a full screen hides what is below it
    private void HideCovered()
    {
        var isCovered = false;
        for (var i = _open.Count - 1; i >= 0; i--)
        {
            _open[i].Cover(isCovered);
            isCovered |= _open[i].IsScreen;
        }

        ChangedAt = Host.Clock.Game;
        Changed.Emit();
    }
}
