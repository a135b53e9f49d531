using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.App.Windows;

/// <summary>
/// Base of everything that opens by a name: full screens and the popups above them.
/// To add one, make a folder with the class (what it does) and its <c>.Layout.cs</c> part (<see cref="Build"/>: what it
/// looks like, out of the shared parts), give it its name as an <see cref="INamedWindow"/>, and register it in its
/// area. <see cref="Build"/> runs anew whenever the picture's shape or the language changes, so what the window knows
/// stands in its fields.
/// </summary>
public abstract class Window : Component, INavigationController
{
    private const string Removal = "removal";

    private UiRect? _content;
    private (Locale, Box)? _built;
    private Action? _whenBuilt;
    private bool _isLeaving;

    protected Window() => Motion = new WindowMotion(this);

    /// <summary>The name it is known by, which may change while it is open.</summary>
    public string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    /// <summary>A full screen hides what is below it, a popup darkens it.</summary>
    public virtual bool IsScreen => false;

    /// <summary>A full screen after which the player is just where they were: an advert.</summary>
    public virtual bool IsInterruption => false;

    /// <summary>A kept window is hidden when it closes and comes back later; others are made anew each time.</summary>
    public virtual bool IsKept => false;

    /// <summary>Whether a hint for the player covers the screen while this window loads.</summary>
    public virtual bool LoadsWithHint => false;

    /// <summary>Whether it has coins or lives at its top edge, to which those of the map give way.</summary>
    public virtual bool ShowsCounters => false;

    /// <summary>Whether its buttons and the back key work while the input gate is closed, too.</summary>
    public virtual bool IgnoresGate => false;

    /// <summary>Seconds until a closed window is gone.</summary>
    public virtual double CloseTime => 0.4;

    /// <summary>Whether other input waits a moment after the back key.</summary>
    public virtual bool BlocksInputOnBack => true;

    /// <summary>False as soon as the window is closed: while it fades, its buttons do nothing more.</summary>
    public bool IsOpen => !_isLeaving;

    /// <summary>What a task yields to go on when this window was closed or taken away.</summary>
    public Wait Closed => Wait.Until(() => !IsOpen);

    /// <summary>
    /// No button was pressed for it, or it follows another window: a finger that taps on may lie on its own buttons.
    /// </summary>
    public bool ComesByItself { get; internal set; }

    /// <summary>How it comes and goes.</summary>
    public WindowMotion Motion { get; }

    protected bool IsPortrait => Host.View.IsPortrait;

    private (Locale, Box) Shape => (LocaleManager.Instance.CurrentLocale, Host.View.Picture);

    /// <summary>The window in which an object of the interface lies.</summary>
    public static Window? Of(GameObject part)
    {
        for (var parent = part; parent is not null; parent = parent.Parent)
        {
            if (parent.Get<Window>() is { } window)
                return window;
        }

        return null;
    }

    /// <summary>Whether the back key closes the window. A full screen has to say so itself.</summary>
    public virtual bool OnBackButton() => !IsScreen;

    /// <summary>
    /// Leads where the back key does in the end, whatever is folded out in the window. That may not be out of it.
    /// </summary>
    public virtual void GoBack()
    {
        if (OnBackButton())
            Close();
    }

    /// <summary>The round button at the panel's corner was pressed.</summary>
    public virtual void OnCloseButtonPressed() => Close();

    /// <summary>Closes this window, whatever lies above it.</summary>
    public void Close() => StackManager.Instance.Close(this);

    /// <summary>Makes the picture anew after a change that it shows. A hidden window does so when it shows.</summary>
    public void Rebuild()
    {
        _built = null;
        if (!IsShown)
            return;
        _built = Shape;
        var typing = Host.Input.Focused;
        var focused = typing is null ? -1 : Fields(Object).ToList().IndexOf(typing);
        _content?.Destroy();
        _content = new UiRect(Object, "Content");
        _content.Fill();
        Motion.Forget();
        Build(_content);
        var finish = _whenBuilt;
        _whenBuilt = null;
        finish?.Invoke();
        if (typing is not null && Fields(_content).ElementAtOrDefault(focused) is { } field)
        {
            field.Caret = typing.Caret;
            field.Focus();
        }
    }

    /// <summary>
    /// Runs when <see cref="Build"/> has ended: for parts that take their size from what was put in them.
    /// </summary>
    internal void WhenBuilt(Action finish) => _whenBuilt += finish;

    /// <summary>Makes the picture below <paramref name="root"/>, which covers the screen.</summary>
    protected abstract void Build(UiRect root);

    /// <summary>The window shows, for the first time or again, and its picture stands.</summary>
    protected virtual void OnShown()
    {
    }

    /// <summary>
    /// The window is opened, not just seen again, and its picture comes next: a kept one begins anew.
    /// </summary>
    protected virtual void OnOpening()
    {
    }

    /// <summary>The window was closed or taken away, and fades.</summary>
    protected virtual void OnClosed()
    {
    }

    /// <summary>
    /// What comes after this window, once it was closed and all were told. Not after it was taken away.
    /// </summary>
    protected internal virtual void FollowUp()
    {
    }

    protected sealed override void OnShow()
    {
        Listen(Host.View.Changed, Rebuild);
        Listen(LocaleManager.Instance.OnLocaleChangedEvent, _ => Rebuild());
        if (_built != Shape)
            Rebuild();
        OnShown();
    }

    protected sealed override void OnWake()
    {
        // what a popup darkens can't be tapped; below a full screen nothing is left
        if (!IsScreen)
            Object.Add<TapArea>();
    }

    internal void Open(bool toTop)
    {
        Cancel(Removal);
        _isLeaving = false;
        if (toTop)
            Object.SetSiblingIndex(int.MaxValue);
        OnOpening();
        _built = null;
        if (IsShown)
            Rebuild();
        Object.IsOn = true;
        if (IsOpen)
            Motion.ComeIn();
    }

    /// <summary>A full screen above hides this window.</summary>
    internal void Cover(bool isCovered)
    {
        if (!_isLeaving)
            Object.IsOn = !isCovered;
    }

    internal void Leave()
    {
        _isLeaving = true;
        OnClosed();
        Motion.GoOut();
        After(CloseTime, IsKept ? Rest : Object.Destroy, Removal);
    }

    private static IEnumerable<UiField> Fields(GameObject part) =>
        part is UiField field ? [field] : part.Children.OfType<GameObject>().SelectMany(Fields);

    // the next opening makes a new picture
    private void Rest()
    {
        Object.IsOn = false;
        _content?.Destroy();
        _content = null;
    }
}
