using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// A panel that takes its size from what stands in it, and has its upright and its wide form from one declaration:
/// <see cref="About"/> stands above <see cref="Choices"/>, or beside it with heads and feet in line. A window that
/// fills only one of them has one column on every screen.
/// </summary>
public sealed class Sheet : Panel
{
    // a nearly square screen shows the upright form larger
    private const float WideFrom = 1.2f;

    private const float WideMargin = 46;
    private const float WideWidth = 2 * ContentWidth + 3 * WideMargin;
    private const float TopWithoutTitle = 48;
    private const float PartGap = 24;

    private readonly float _top;

    /// <inheritdoc cref="Panel(UiRect, System.Numerics.Vector2, string, bool, bool)"/>
    public Sheet(UiRect root, string title = "", bool canClose = true, bool isHard = false)
        : base(root, default, title, canClose, isHard)
    {
        IsWide = root.Size.X >= root.Size.Y * WideFrom;
        _top = title.Length > 0 ? ContentTop : TopWithoutTitle;
        Head = new SheetColumn(this, "Head", IsWide ? WideWidth - 2 * WideMargin : ContentWidth);
        About = new SheetColumn(this, "About", ContentWidth);
        Choices = new SheetColumn(this, "Choices", ContentWidth);
    }

    /// <summary>Whether the two columns stand side by side, if both are filled.</summary>
    public bool IsWide { get; }

    /// <summary>Above both columns and as wide as both. Mostly empty.</summary>
    public SheetColumn Head { get; }

    /// <summary>What the window is about: the upper part, or the left one.</summary>
    public SheetColumn About { get; }

    /// <summary>What there is to choose and to press: the lower part, or the right one.</summary>
    public SheetColumn Choices { get; }

    /// <summary>A sheet about the current level. A hard level has a badge and a violet ribbon.</summary>
    public static Sheet OfLevel(UiRect root, string title)
    {
        var isHard = LevelDifficultiesGetter.IsHard(UserProfile.CurrentLevel);
        var sheet = new Sheet(root, title, isHard: isHard);
        if (!isHard)
            return sheet;
        var badge = new UiImage(sheet, "ui/flag") { Size = new(310, 46) }.Place(At.Top, 0, 52);
        new Label(badge, Texts.Get("txtHardLevel"), Ink.Rimmed(30, 3.5f, Ink.Ribbon), new(236, 40))
            .Place(At.Middle, 0, 2);
        Petals.Twinkle(badge);
        sheet.Headroom = 76;
        return sheet;
    }

    protected override void Arrange()
    {
        var y = _top;
        Put(Head);
        if (IsWide && About.Needed > 0 && Choices.Needed > 0)
        {
            var height = MathF.Max(About.Needed, Choices.Needed);
            About.Arrange(new(-(ContentWidth + WideMargin) / 2, -y), height);
            Choices.Arrange(new((ContentWidth + WideMargin) / 2, -y), height);
            Size = new(WideWidth, y + height + Foot + 8);
        }
        else
        {
            Put(About);
            Put(Choices);
            Size = new(IsWide && Head.Needed > 0 ? WideWidth : Width, y - PartGap + Foot);
        }

        base.Arrange();

        void Put(SheetColumn column)
        {
            if (column.Needed == 0)
                return;
            column.Arrange(new(0, -y), column.Needed);
            y += column.Needed + PartGap;
        }
    }
}
