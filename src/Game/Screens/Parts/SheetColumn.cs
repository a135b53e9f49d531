using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// A column of a <see cref="Sheet"/>. Every part that is made with it as the parent is a row, below the one before;
/// the methods make the usual ones. A row that is off when the window is built takes no room.
/// </summary>
public sealed class SheetColumn : UiRect
{
    private const float Gap = 14;
    private const float GapBelowHeading = 4;
    private const float MostExtraGap = 38;
    private const float MostGrowth = 1.6f;

    private readonly HashSet<UiRect> _headings = [];
    private UiRect? _stage;

    internal SheetColumn(Sheet sheet, string name, float width)
        : base(sheet, name)
    {
        Anchor = Pivot = At.Top;
        Size = new(width, 0);
    }

    /// <summary>The height of its rows when they stand close.</summary>
    internal float Needed => Rows.Sum(row => row.Size.Y) + Rows.SkipLast(1).Sum(GapBelow);

    private IEnumerable<UiRect> Rows => Children.OfType<UiRect>().Where(row => row.IsOn);

    /// <summary>One line that names the row below it and stays close to it.</summary>
    public Label Heading(string text)
    {
        var heading = new Label(this, text, Ink.Heading, new(Size.X, 50));
        _headings.Add(heading);
        return heading;
    }

    /// <summary>A text that is as high as its lines, and shrinks if that would be more than the most.</summary>
    public Label Text(string text, TextStyle? style = null, float mostHeight = 240)
    {
        var label = new Label(this, text, style ?? Ink.Message, new(Size.X, mostHeight), isLong: true);
        label.Size = new(Size.X, MathF.Min(mostHeight, label.Extent.Y + 8));
        return label;
    }

    /// <summary>An empty row in which to place parts by hand, or to keep room for one that comes later.</summary>
    public UiRect Room(float height) => new(this, "Room") { Size = new(Size.X, height) };

    /// <summary>A hollow as wide as the column.</summary>
    public UiImage Well(float height) => new(this, "ui/well") { Size = new(Size.X, height) };

    /// <summary>A row of parts side by side, in the middle.</summary>
    public UiRow Row(float height, float gap = Gap) => new(this) { Size = new(0, height), Gap = gap };

    /// <summary>Room for the column's picture, which grows when the other column is higher. One a column.</summary>
    public UiRect Stage(Vector2 size) => _stage = new UiRect(this, "Stage") { Size = size };

    /// <summary>A square picture on the <see cref="Stage"/>.</summary>
    public UiImage Picture(string path, float size)
    {
        var picture = new UiImage(Stage(new(size)), path) { Size = new(size) };
        Window.Of(this)?.Motion.AddPop(picture);
        return picture;
    }

    /// <summary>Marlo on the <see cref="Stage"/>.</summary>
    public Marlo Marlo(string mood, float height) =>
        new Marlo(Stage(new(height, height * 0.94f)), mood, height).Place(At.Bottom, 0, height * 0.05f);

    /// <summary>The green button: the last row of the choices.</summary>
    public TextButton Main(string textId, Action action) =>
        new(this, ButtonLook.Green, Texts.Get(textId), action, TextButton.Main);

    /// <summary>A blue button for the other way out, above the green one.</summary>
    public TextButton Other(string textId, Action action) =>
        new(this, ButtonLook.Blue, Texts.Get(textId), action, new(300, 96));

    /// <summary>Spare height goes to the picture first, then to the gaps; what is left lies above and below.</summary>
    internal void Arrange(Vector2 top, float height)
    {
        var rows = Rows.ToList();
        var spare = height - Needed;
        if (_stage is { IsOn: true, Size: var size })
        {
            var growth = MathF.Min(MathF.Min(MostGrowth, Size.X / size.X), 1 + spare / size.Y);
            _stage.Scale = new(growth);
            spare -= size.Y * (growth - 1);
        }

        var gaps = rows.SkipLast(1).Count(row => !_headings.Contains(row));
        var extra = gaps == 0 ? 0 : MathF.Min(MostExtraGap, spare / gaps);
        (Position, Size) = (top, Size with { Y = height });
        var y = (spare - extra * gaps) / 2;
        foreach (var row in rows)
        {
            var rowHeight = row.Size.Y * (row == _stage ? row.Scale.Y : 1);
            row.Place(At.Top, row.Position.X, -y - rowHeight * (1 - row.Pivot.Y));
            y += rowHeight + GapBelow(row) + (_headings.Contains(row) ? 0 : extra);
        }
    }

    private float GapBelow(UiRect row) => _headings.Contains(row) ? GapBelowHeading : Gap;
}
