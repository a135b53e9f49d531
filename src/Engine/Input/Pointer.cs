using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Input;

/// <summary>
/// Mouse and finger as one. Its own signals tell of every press, whatever the input gate says; <see cref="TapArea"/>
/// and <see cref="DragArea"/> make clicks and drags of them.
/// </summary>
public sealed class Pointer
{
    /// <summary>Interface units that a press may wander before it is a drag.</summary>
    private const float DragStart = 10;

    /// <summary>Presses this close in time and place, in interface units, belong together.</summary>
    private const double RowGap = 0.6;
    private const double SlowRowGap = 0.9;
    private const float RowWidth = 80;

    private readonly List<TapArea> _areas = [];
    private readonly InputGate _gate;
    private readonly GameView _view;
    private readonly GameClock _clock;
    private TapArea? _pressed;
    private TapArea? _hovered;
    private DragArea? _drag;
    private bool _isDragging;
    private Vector2 _start;
    private double _lastPress = double.NegativeInfinity;

    internal Pointer(InputGate gate, GameView view, GameClock clock)
    {
        _gate = gate;
        _view = view;
        _clock = clock;
    }

    public bool IsDown { get; private set; }

    /// <summary>Where it is, or was last, in the world.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>
    /// When the first press was made of those that follow each other quickly in one place, the last one among them: a
    /// player who taps on and on means what stood there when they began.
    /// </summary>
    public double RowStart { get; private set; }

    /// <summary>The same for presses that follow each other less quickly. What would pay asks for it.</summary>
    public double SlowRowStart { get; private set; }

    public Signal Pressed { get; } = new();

    public Signal Moved { get; } = new();

    public Signal Released { get; } = new();

    /// <summary>All that are shown, also below others.</summary>
    internal IReadOnlyList<TapArea> Areas => _areas;

    /// <summary>What is pressed takes the focus from no field.</summary>
    internal bool KeepsFocus => _pressed is { KeepsFocus: true };

    internal void Add(TapArea area) => _areas.Add(area);

    internal void Remove(TapArea area)
    {
        _areas.Remove(area);
        if (_pressed == area)
            _pressed = null;
        if (_hovered == area)
            Hover(null);
    }

    internal void Press(Vector2 pixels)
    {
        if (IsDown)
            Release(pixels);
        Place = _view.ToWorld(pixels);
        var rest = Distance(_start, Place) > RowWidth ? double.PositiveInfinity : _clock.Game - _lastPress;
        if (rest > RowGap)
            RowStart = _clock.Game;
        if (rest > SlowRowGap)
            SlowRowStart = _clock.Game;
        (_start, _lastPress) = (Place, _clock.Game);
        IsDown = true;
        var area = Topmost();
        if (area is not null && MayTake(area))
        {
            _pressed = area;
            _drag = DragArea.Above(area.Object);
            area.Press();
            _drag?.Touched.Emit();
        }

        Pressed.Emit();
    }

    internal void Move(Vector2 pixels)
    {
        var before = Place;
        Place = _view.ToWorld(pixels);
        if (!IsDown)
            Hover(Topmost());
        else if (_drag is { IsShown: true })
            Drag(_drag, before);
        Moved.Emit();
    }

    internal void Release(Vector2 pixels)
    {
        if (IsDown)
            Place = _view.ToWorld(pixels);
        LetGo(mayClick: true);
    }

    /// <summary>Ends a press without a click. A window that hides never hears where the button is released.</summary>
    internal void LetGo(bool mayClick = false)
    {
        if (!IsDown)
            return;
        IsDown = false;
        var (pressed, drag) = (_pressed, _isDragging ? _drag : null);
        (_pressed, _drag, _isDragging) = (null, null, false);
        pressed?.Release(isClick: mayClick && MayTake(pressed) && Topmost() == pressed);
        if (drag is { IsShown: true })
            drag.Ended.Emit();
        Released.Emit();
    }

    internal void Wheel(float notches)
    {
        if (_gate.IsOpen)
            DragArea.Above(Topmost()?.Object)?.Wheeled.Emit(notches);
    }

    private bool MayTake(TapArea area) => _gate.IsOpen || area.IgnoresGate;

    private void Drag(DragArea drag, Vector2 before)
    {
        if (!_isDragging)
        {
            if (Distance(_start, Place) <= DragStart)
                return;
            _isDragging = true;
            var pressed = _pressed;
            _pressed = null;
            pressed?.Release(isClick: false);
            drag.Began.Emit();
        }

        drag.Dragged.Emit(drag.Object.ToLocal(Place) - drag.Object.ToLocal(before));
    }

    /// <summary>In interface units.</summary>
    private float Distance(Vector2 from, Vector2 to) =>
        Vector2.Distance(_view.ToPixels(from), _view.ToPixels(to)) / UiCanvas.StandardPixelsPerUnit(_view);

    private void Hover(TapArea? area)
    {
        if (area == _hovered)
            return;
        _hovered?.Hovered.Emit(false);
        _hovered = area;
        area?.Hovered.Emit(true);
    }

    private TapArea? Topmost() => TopmostAt(Place);

    /// <summary>The area that a press at this place of the world would go to.</summary>
    internal TapArea? TopmostAt(Vector2 place)
    {
        TapArea? topmost = null;
        foreach (var area in _areas)
        {
            if (area.Contains(place) && (topmost is null || DrawOrder.IsAbove(area.Object, topmost.Object)))
                topmost = area;
        }

        return topmost;
    }
}
