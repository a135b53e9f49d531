using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// Something to press, and the one way in which the game takes a tap: only through the open input gate, which it then
/// closes for a moment; it clicks, and acts as soon as it was seen to go down. The action ends with its window.
/// </summary>
public class GatedButton : UiRect
{
    private const double PressTime = 0.07;

    // a finger that still taps on what has come below it means that by now
    private const double SeenAfter = 3;

    private const float HoverLight = 0.24f;

    // a row of a list would grow over the list's edges
    private const float WidestToGrow = 400;

    private static readonly Vector2 Squashed = new(1.02f, 0.92f);
    private static readonly Colour Shaded = new(0.92f, 0.92f, 0.92f);

    private readonly Action _action;
    private readonly WorkOwner _owner;
    private readonly TapArea _tap;
    private readonly bool _comesByItself;
    private Tween? _breath;
    private double _pressedAt;

    public GatedButton(GameObject parent, string picture, Vector2 size, Action action)
        : base(parent, picture)
    {
        _action = action;
        _owner = Window.Of(parent) ?? (WorkOwner)this;
        Size = size;
        Face = new UiImage(this, picture) { Pivot = At.Bottom, Anchor = At.Bottom, Size = size };
        _tap = Add<TapArea>();
        _tap.IgnoresGate = _owner is Window { IgnoresGate: true };
        // where the gate doesn't rest after the click that has opened the window, its second half would press this
        NeedsFreshTap = _tap.IgnoresGate;
        _comesByItself = _owner is Window { IsScreen: false, ComesByItself: true };
        _tap.Pressed.Connect(_tap, Press);
        _tap.Released.Connect(_tap, Release);
        _tap.Clicked.Connect(_tap, Click);
        _tap.Hovered.Connect(_tap, Hover);
        Window.Of(parent)?.Motion.AddPop(this);
    }

    /// <summary>The picture that is pressed down, with all that stands on it.</summary>
    public UiImage Face { get; }

    /// <summary>Seconds from the tap to the action: just long enough to see the button go down.</summary>
    public double Delay { get; init; } = PressTime;

    /// <summary>Seconds for which no other tap counts.</summary>
    public double BlockTime { get; init; } = 0.5;

    public string TapSound { get; init; } = "ButtonTapSound";

    /// <summary>
    /// Whether it leaves alone a tap of a row that began before it was there, or that has opened or closed a window: it
    /// was meant for what stood there. After some seconds it takes those, too.
    /// </summary>
    public bool NeedsFreshTap { get; set; }

    /// <summary>A disabled button shakes its head.</summary>
    public virtual bool IsEnabled { get; set; } = true;

    /// <summary>Whether it never takes such a tap, however long the row lasts: it would pay.</summary>
    protected virtual bool IsPaid => false;

    private bool MayTake
    {
        get
        {
            if (!NeedsFreshTap && !_comesByItself)
                return true;
            // a window that has come by itself may build its buttons anew under a finger that means them
            var since = Math.Max(NeedsFreshTap ? _tap.ShownSince : 0, StackManager.Instance.ChangedAt);
            return IsPaid ? Host.Pointer.SlowRowStart > since
                : Host.Pointer.RowStart > since || Host.Clock.Game > since + SeenAfter;
        }
    }

    /// <summary>Draws the eye to the button after a rest.</summary>
    public void Breathe() =>
        _breath = Face.ScaleTo(1.03f, 0.9).SetEase(Ease.InOutSine).SetLoops(-1, back: true).SetDelay(3);

    /// <summary>Lets it come only when taps count: what can't be pressed yet doesn't look as if it could.</summary>
    /// <param name="come">Comes with it.</param>
    public void AwaitInput(Action? come = null)
    {
        IsOn = false;
        _owner.Run(Await());

        IEnumerator<Wait> Await()
        {
            yield return Wait.Frame; // a window that opens may close the gate last of all
            yield return Wait.Until(() => Host.Gate.IsOpen);
            IsOn = true;
            Scale = new(0.01f);
            this.ScaleTo(1, 0.3).SetEase(Ease.OutBack);
            come?.Invoke();
        }
    }

    private void Hover(bool isOver)
    {
        var isLit = isOver && IsEnabled;
        Face.Brightening = isLit ? HoverLight : 0;
        this.ScaleTo(isLit && Size.X <= WidestToGrow ? 1.05f : 1, 0.1);
    }

    private void Press()
    {
        _tap.KeepsFocus = !IsEnabled;
        if (!IsEnabled || !MayTake)
            return;
        _breath?.Stop();
        _pressedAt = Host.Clock.Game;
        Face.TintTo(Shaded, PressTime);
        Face.ScaleTo(Squashed, PressTime);
    }

    private void Release()
    {
        // a quick tap is seen to go down, too
        var rest = Math.Max(0, _pressedAt + PressTime - Host.Clock.Game);
        Face.TintTo(Colour.White, 0.1).SetDelay(rest);
        Face.ScaleTo(1, 0.22).SetEase(Ease.OutBack).SetDelay(rest);
        if (_breath is not null)
            Breathe();
    }

    private void Act() => StackManager.Instance.Obey(_action);

    private void Click()
    {
        if (_owner is Window { IsOpen: false } || !MayTake)
            return;
        if (!IsEnabled)
        {
            Shake(new(4, 0), 0.18, swings: 2);
            Host.Sound.Play("ObjectShake");
            return;
        }

        if (BlockTime > 0)
            InputController.DisableInputForDelay(BlockTime);
        Host.Sound.Play(TapSound);
        if (Delay > 0)
            _owner.After(Delay, Act);
        else
            Act();
    }
}
