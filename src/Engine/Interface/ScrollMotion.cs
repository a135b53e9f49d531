using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Engine.Interface;

/// <summary>
/// Moves a scroll view as the player drags it, lets it glide on and brings it back from beyond its ends.
/// </summary>
internal sealed class ScrollMotion(UiScroll scroll) : Component
{
    private const float KeptInASecond = 0.135f;
    private const float PullBack = 12;
    private const float Slowest = 10;
    private const float WheelNotch = 90;
    private const float WheelPull = 16;
    private const double RestBeforeRelease = 0.08;

    private double _lastDrag;
    private bool _isHeld;
    private GameTask? _glide;
    private GameTask? _roll;
    private Tween? _led;
    private float _wheelGoal;

    public float Velocity { get; private set; }

    public bool IsMoving => _isHeld || _glide is { IsOver: false } || _roll is { IsOver: false };

    public Tween Lead(float share, double seconds)
    {
        Halt();
        return _led = Count(scroll.Share, share, seconds, at => scroll.Share = (float)at);
    }

    public void Halt()
    {
        _glide?.Stop();
        _roll?.Stop();
        _led?.Stop();
        Velocity = 0;
    }

    protected override void OnShow()
    {
        var area = Object.Get<DragArea>()!;
        Listen(area.Began, Hold);
        Listen(area.Dragged, Drag);
        Listen(area.Ended, LetGo);
        Listen(area.Wheeled, Turn);
        Listen(area.Touched, Catch);
    }

    protected override void OnHide() => (_isHeld, Velocity) = (false, 0);

    private float Beyond() => scroll.Offset - Math.Clamp(scroll.Offset, 0, Math.Max(scroll.Way, 0));

    private void Catch()
    {
        if (Beyond() == 0)
            Halt();
    }

    private void Hold()
    {
        Halt();
        _isHeld = true;
        _lastDrag = Host.Clock.Game;
    }

    private void Drag(Vector2 by)
    {
        var way = scroll.IsSideways ? -by.X : by.Y;
        var seconds = (float)(Host.Clock.Game - _lastDrag);
        if (seconds > 0)
            Velocity = float.Lerp(Velocity, way / seconds, 0.6f);
        _lastDrag = Host.Clock.Game;
        // beyond an end it follows half as far
        scroll.Offset += Beyond() * way > 0 ? way / 2 : way;
    }

    private void LetGo()
    {
        _isHeld = false;
        if (Host.Clock.Game - _lastDrag > RestBeforeRelease)
            Velocity = 0;
        _glide = Run(Glide());
    }

    private void Turn(float notches)
    {
        var isRolling = _roll is { IsOver: false };
        var from = isRolling ? _wheelGoal : scroll.Offset;
        _wheelGoal = Math.Clamp(from - notches * WheelNotch, 0, Math.Max(scroll.Way, 0));
        if (isRolling)
            return;
        Halt();
        _roll = Run(Roll());
    }

    // the wheel turns in steps, the view doesn't
    private IEnumerator<Wait> Roll()
    {
        for (var last = Host.Clock.Game; Math.Abs(_wheelGoal - scroll.Offset) > 0.5f; last = Host.Clock.Game)
        {
            yield return Wait.Frame;
            scroll.Offset +=
                (_wheelGoal - scroll.Offset) * (1 - MathF.Exp(-WheelPull * (float)(Host.Clock.Game - last)));
        }

        scroll.Offset = _wheelGoal;
    }

    private IEnumerator<Wait> Glide()
    {
        for (var last = Host.Clock.Game; ; last = Host.Clock.Game)
        {
            var beyond = Beyond();
            if (Math.Abs(Velocity) < Slowest && Math.Abs(beyond) < 0.5f)
                break;
            yield return Wait.Frame;
            var seconds = (float)(Host.Clock.Game - last);
            Velocity *= MathF.Pow(beyond == 0 ? KeptInASecond : 0.0001f, seconds);
            scroll.Offset += Velocity * seconds - beyond * (1 - MathF.Exp(-PullBack * seconds));
        }

        scroll.Offset -= Beyond();
        Velocity = 0;
    }
}
