using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tests.Input;

/// <summary>Who takes a tap, and when a tap is a drag. The window is 640 x 1136, its middle at 320, 568.</summary>
public sealed class PointerTests
{
    private readonly GameHost _host = new();
    private readonly List<string> _log = [];

    [Fact]
    public void Only_the_topmost_thing_that_takes_taps_is_clicked()
    {
        var cell = Area(new GameObject(_host.Root, "cell"));
        var canvas = new UiCanvas(_host.Root);
        var button = Area(new UiRect(canvas, "button") { Size = new(40) });
        _host.Tap(320, 568 + 31);
        button.IsTappable = false;
        _host.Tap(320, 568);
        button.IsTappable = true;
        cell.Object.Order = 1;
        _host.Tap(320, 568);
        Assert.Equal(["button", "cell", "cell"], _log);
    }

    [Fact]
    public void A_press_that_slides_off_or_meets_a_closed_gate_is_no_click()
    {
        var canvas = new UiCanvas(_host.Root);
        var button = Area(new UiRect(canvas, "button") { Size = new(100) });
        var raw = 0;
        _host.Pointer.Pressed.Subscribe(_host.Root, () => raw++);
        button.Cancelled.Subscribe(_host.Root, () => _log.Add("cancelled"));
        _host.Input.Press(320, 568);
        _host.Input.Move(320, 700);
        _host.Input.Release(320, 700);
        _host.Step();
        Assert.Equal(["cancelled"], _log);

        var hold = _host.Gate.Hold(_host.Root);
        _host.Tap(320, 568);
        button.IgnoresGate = true;
        _host.Tap(320, 568);
        hold.Stop();
        Assert.Equal(["cancelled", "button"], _log);
        Assert.Equal(3, raw);
    }

    [Fact]
    public void Quick_presses_in_one_place_are_a_row()
    {
        _host.Tap(320, 568);
        var first = _host.Pointer.RowStart;
        _host.Run(0.4);
        _host.Tap(340, 568);
        _host.Run(0.4);
        _host.Tap(320, 568);
        Assert.Equal(first, _host.Pointer.RowStart);
        _host.Tap(320, 768);
        var elsewhere = _host.Pointer.RowStart;
        Assert.True(elsewhere > first);
        _host.Run(0.7);
        _host.Tap(320, 768);
        Assert.True(_host.Pointer.RowStart > elsewhere);
    }

    [Fact]
    public void A_button_that_was_hidden_works_again()
    {
        var canvas = new UiCanvas(_host.Root);
        var button = new UiRect(canvas) { Size = new(100) };
        var area = button.Add<TapArea>();
        area.Clicked.Connect(button, () => _log.Add("button"));
        area.Hovered.Connect(button, isOver => _log.Add(isOver ? "lit" : "unlit"));
        _host.Input.Move(320, 568);
        _host.Step();
        canvas.IsOn = false;
        Assert.Equal(["lit", "unlit"], _log);
        _log.Clear();
        _host.Tap(320, 568);
        canvas.IsOn = true;
        _host.Tap(320, 568);
        Assert.Equal(["button"], _log);
        canvas.Destroy();
        Assert.Equal(0, _host.LiveWork);
    }

    [Theory]
    [InlineData(9, "click")]
    [InlineData(11, "drag")]
    public void Over_ten_units_of_movement_on_a_list_make_a_drag(float way, string what)
    {
        var canvas = new UiCanvas(_host.Root);
        var list = new UiClip(canvas) { Size = new(200, 400) };
        list.Add<DragArea>().Began.Subscribe(_host.Root, () => _log.Add("drag"));
        Area(new UiRect(list, "click") { Size = new(100) });
        _host.Input.Press(320, 568);
        _host.Input.Move(320, 568 + way);
        _host.Input.Release(320, 568 + way);
        _host.Step();
        Assert.Equal([what], _log);
    }

    [Fact]
    public void What_is_held_when_the_window_hides_is_let_go_without_a_click()
    {
        var canvas = new UiCanvas(_host.Root);
        var list = new UiClip(canvas) { Size = new(200, 400) };
        list.Add<DragArea>().Dragged.Subscribe(_host.Root, _ => _log.Add("dragged"));
        Area(new UiRect(list, "click") { Size = new(100) });
        foreach (var way in (float[])[0, 20])
        {
            _host.Input.Press(320, 568);
            _host.Input.Move(320, 568 + way);
            _host.Step();
            _host.Away(1);
            _log.Clear();
            _host.Input.Move(320, 600);
            _host.Step();
            Assert.Empty(_log);
            _host.Input.Release(320, 568);
            _host.Step();
            Assert.Empty(_log);
        }
    }

    private TapArea Area(GameObject thing)
    {
        var area = thing.Add<TapArea>();
        area.Clicked.Subscribe(_host.Root, () => _log.Add(thing.Name));
        return area;
    }
}
