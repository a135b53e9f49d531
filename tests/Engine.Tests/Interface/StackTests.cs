using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Tests.Interface;

/// <summary>Things that place, move or take what is below them. The canvas is 640 x 1136.</summary>
public sealed class StackTests
{
    private readonly GameHost _host = new();
    private readonly UiCanvas _canvas;

    public StackTests() => _canvas = new UiCanvas(_host.Root);

    [Fact]
    public void A_row_places_what_is_shown_and_follows_it_in_length()
    {
        var row = new UiRow(_canvas) { Gap = 10, Margin = 5 };
        var boxes = Enumerable.Range(1, 3).Select(i => new UiRect(row) { Size = new(i * 20, 30) }).ToArray();
        Assert.Equal(150, row.Size.X);
        Assert.Equal([-60, -20, 40], boxes.Select(box => Middle(box).X));

        boxes[1].IsOn = false;
        Assert.Equal(100, row.Size.X);
        boxes[0].Position += new Vector2(0, 7);
        boxes[0].Size = new(40, 30);
        Assert.Equal([new(-35, 7), new(25, 0)], new[] { boxes[0], boxes[2] }.Select(Middle));
        boxes[0].Destroy();
        Assert.Equal(70, row.Size.X);
    }

    [Fact]
    public void Columns_and_grids_begin_at_the_top_left()
    {
        var column = new UiColumn(_canvas) { Gap = 10 };
        var boxes = Enumerable.Range(1, 2).Select(i => new UiRect(column) { Size = new(30, i * 20), Pivot = At.Top }).ToArray();
        Assert.Equal([25, -15], boxes.Select(box => Middle(box).Y));

        var grid = new UiGrid(_canvas, columns: 2, cell: new(40, 20), gap: new(10));
        var cells = Enumerable.Range(0, 3).Select(_ => new UiRect(grid) { Size = new(10) }).ToArray();
        Assert.Equal(new Vector2(90, 50), grid.Size);
        Assert.Equal([new(-25, 15), new(25, 15), new(-25, -15)], cells.Select(Middle));
    }

    [Fact]
    public void A_list_follows_the_pointer_glides_and_returns_from_beyond_its_end()
    {
        var list = new UiScroll(_canvas) { Size = new(200, 400) };
        var column = new UiColumn(list);
        for (var i = 0; i < 20; i++)
            new UiRect(column) { Size = new(200, 100) }.Add<TapArea>();
        Assert.Equal((1, 1600), (list.Share, column.Size.Y - list.Size.Y));

        Drag(from: 700, way: -100, steps: 10);
        var atRelease = list.Share;
        Assert.Equal(1 - 90 / 1600f, atRelease, 0.01f);
        Assert.True(list.IsMoving);
        Assert.True(_host.RunUntil(() => !list.IsMoving, atMost: 5));
        Assert.InRange(list.Share, 0.5f, atRelease - 0.05f);

        list.Share = 1;
        Drag(from: 500, way: 100, steps: 10);
        Assert.True(list.Share > 1);
        Assert.True(_host.RunUntil(() => !list.IsMoving, atMost: 5));
        Assert.Equal(1, list.Share);

        // a mouse that reports its place more often than there are steps throws it as far
        list.Share = 1;
        Drag(from: 700, way: -100, steps: 10);
        var thrown = list.Velocity;
        list.Share = 1;
        Drag(from: 700, way: -100, steps: 10, reports: 8);
        Assert.Equal(thrown, list.Velocity, 1f);

        // held still before it is let go, it stays
        list.Share = 1;
        Drag(from: 700, way: -100, steps: 10, rest: 0.1);
        Assert.Equal(0, list.Velocity);

        // a list that scrolls by itself stays with the player who takes hold of it
        list.Share = 1;
        list.ScrollTo(0, 1);
        _host.Run(0.5);
        Drag(from: 700, way: -50, steps: 5);
        _host.Run(5);
        Assert.InRange(list.Share, 0.05f, 0.95f);
    }

    [Fact]
    public void A_field_takes_what_is_typed_while_it_has_the_focus()
    {
        var field = new UiField(_canvas, TextStyle.Plain) { Size = new(300, 60), MostLetters = 5 };
        _host.Type("no");
        _host.Tap(320, 568);
        _host.Type("<a\bBcdefg\n");
        Assert.Equal("<Bcde", field.Text);
        _host.Tap(320, 900);
        _host.Type("no");
        Assert.Equal(("<Bcde", false), (field.Text, field.HasFocus));

        // a sign that is two characters long comes and goes whole
        _host.Tap(320, 568);
        _host.Type("\b\b🍄🍄");
        Assert.Equal("<Bc🍄", field.Text);
        _host.Type("\b🍄\b");
        Assert.Equal("<Bc", field.Text);
    }

    private void Drag(float from, float way, int steps, int reports = 1, double rest = 0)
    {
        _host.Input.Press(320, from);
        for (var i = 1; i <= steps; i++)
        {
            for (var left = reports - 1; left >= 0; left--)
                _host.Input.Move(320, from + way * (i - (float)left / reports) / steps);
            _host.Step();
        }

        _host.Run(rest);
        _host.Input.Release(320, from + way);
        _host.Step();
    }

    private Vector2 Middle(UiRect rect)
    {
        var place = _canvas.ToLocal(rect.ToWorld(rect.Box.Middle));
        return new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2));
    }
}
