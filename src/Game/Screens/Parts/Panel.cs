using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// The frame of a popup in the middle of the screen, with its title and the button that closes it. Content has 38 units
/// free on each side and begins <see cref="ContentTop"/> below the top.
/// </summary>
public class Panel : UiImage
{
    /// <summary>Width of an upright window and of what stands in it.</summary>
    public const float Width = 584;
    public const float ContentWidth = 508;

    public const float ContentTop = 92;

    /// <summary>Free space between the window's edge and what stands in it.</summary>
    public const float Margin = 38;

    /// <summary>How high above the window's bottom the middle of its main button stands.</summary>
    public const float MainButtonHeight = 100;

    // how far the closing button stands out, and the ribbon
    private const float Overhang = 22;
    private const float RibbonRise = 50;

    /// <summary>A window with two columns, for wide screens.</summary>
    public static readonly Vector2 Wide = new(1230, 680);

    /// <param name="root">The window's root.</param>
    /// <param name="size">The size, without the ribbon above.</param>
    /// <param name="title">The text on the ribbon; none: no ribbon.</param>
    /// <param name="canClose">Whether it has the button that closes the window.</param>
    /// <param name="isHard">Whether it is about a hard level.</param>
    public Panel(UiRect root, Vector2 size, string title = "", bool canClose = true, bool isHard = false)
        : base(root, "ui/panel")
    {
        Size = size;
        // on a screen that is less wide than most, the window shrinks as a whole
        var room = root.Size - new Vector2(2 * Overhang, 2 * Overhang + RibbonRise);
        root.Scale = new(MathF.Min(1, MathF.Min(room.X / size.X, room.Y / size.Y)));
        var window = Window.Of(root);
        window?.Motion.SetPanel(this);
        if (title.Length > 0)
        {
            Position = new(0, -RibbonRise / 2);
            window?.Motion.AddPop(new TitleRibbon(this, title, isHard).Place(At.Top, 0, RibbonRise - 62));
        }

        if (canClose && window is not null)
            new RoundButton(this, "ui/round-close", 76, window.OnCloseButtonPressed).Place(At.TopRight, -18, -20);
    }

    /// <summary>
    /// Two areas for what stands in the window: what it is about, and what there is to choose. They lie one above the
    /// other, or side by side in a wide window.
    /// </summary>
    /// <param name="aboutHeight">Height of the first area where it is the upper one.</param>
    public (UiRect About, UiRect Choices) Split(float aboutHeight)
    {
        var height = Size.Y - ContentTop;
        if (Size.X > Width)
        {
            var column = new Vector2((Size.X - 3 * Margin) / 2, height);
            return (
                new UiRect(this, "About") { Size = column }.From(At.BottomLeft).Place(At.BottomLeft, Margin),
                new UiRect(this, "Choices") { Size = column }.From(At.BottomRight).Place(At.BottomRight, -Margin));
        }

        var (upper, lower) = (new Vector2(ContentWidth, aboutHeight), new Vector2(ContentWidth, height - aboutHeight));
        return (
            new UiRect(this, "About") { Size = upper }.From(At.Top).Place(At.Top, 0, -ContentTop),
            new UiRect(this, "Choices") { Size = lower }.From(At.Bottom).Place(At.Bottom));
    }
}
