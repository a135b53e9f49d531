using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Interface;

/// <summary>
/// A text in a box. It is laid out when somebody asks for its measures or draws it. It also stands below things of the
/// board: sizes are units of its parent.
/// </summary>
public class UiText : UiRect
{
    private readonly TextLayout _layout = new();
    private readonly TextPicture _picture = new();
    private bool _isRead;
    private Vector2 _arrangedFor;

    public UiText(GameObject parent, string text = "", TextStyle? style = null)
        : base(parent)
    {
        Style = style ?? TextStyle.Plain;
        Text = text;
    }

    public string Text
    {
        get;
        set => Change(ref field, value);
    } = "";

    public TextStyle Style
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Where the text stands in its box; see <see cref="At"/>.</summary>
    public Vector2 Align
    {
        get;
        set => Change(ref field, value);
    } = At.Middle;

    /// <summary>How small the text may become to fit into its box; 0: it keeps its size.</summary>
    public float LeastSize
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Breaks lines that are wider than the box.</summary>
    public bool Wraps
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// Broken lines are made about equally long. Not for what is being typed, whose words would jump.
    /// </summary>
    public bool IsBalanced
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>The box follows the text; the width of a text that wraps stays.</summary>
    public bool Hugs
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>What the text takes up, as it stands.</summary>
    public Vector2 Extent => Layout().Extent;

    /// <summary>The size that it is written in, after fitting.</summary>
    public float WrittenSize => Layout().Size;

    public int LineCount => Layout().Lines.Length;

    /// <summary>Whether it stays within its box, without a broken word.</summary>
    public bool Fits => Layout().Fits;

    /// <summary>
    /// Where a letter begins, or a further one would: right of its line's start, below the first line.
    /// </summary>
    internal Vector2 PlaceOf(int letter)
    {
        var layout = Layout();
        return layout.PlaceOf(letter) * layout.Size;
    }

    protected internal override void Draw(Painter painter)
    {
        if (Text.Length > 0)
            _picture.Draw(painter, Host.Fonts, Layout(), Style, Align, Box, Tint);
    }

    private protected override void OnReshaped()
    {
        Hug();
        base.OnReshaped();
    }

    private TextLayout Layout()
    {
        var size = Size;
        if (_isRead && size == _arrangedFor)
            return _layout;
        if (!_isRead)
            _layout.Read(Text, Style, Host.Fonts);
        var box = Hugs ? new Vector2(Wraps ? size.X : 0, 0) : size;
        _layout.Arrange(Style.Size, LeastSize > 0 ? LeastSize : Style.Size, box, Wraps);
        if (Wraps && IsBalanced && box.X > 0)
            _layout.Balance(box.X);
        _picture.Forget();
        _isRead = true;
        _arrangedFor = size;
        return _layout;
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _isRead = false;
        Hug();
    }

    private void Hug()
    {
        if (Hugs)
            Size = Wraps ? new Vector2(Size.X, Extent.Y) : Extent;
    }
}
