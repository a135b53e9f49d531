using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// The frame of a popup, with its title and the button that closes it. Once the window is built it stands in the middle
/// of the screen, clear of the counters, and shrinks where room is short. Most windows take a <see cref="Sheet"/>.
/// </summary>
public class Panel : UiImage
{
    /// <summary>Width of an upright window and of what stands in it.</summary>
    public const float Width = 584;
    public const float ContentWidth = 508;

    public const float ContentTop = 92;

    /// <summary>Free space between the window's edge and what stands in it.</summary>
    public const float Margin = 38;

    /// <summary>Free space below the lowest part: the frame is thicker there.</summary>
    public const float Foot = 50;

    // how far the closing button stands out, and the ribbon
    private const float Overhang = 22;
    private const float RibbonRise = 50;

    /// <summary>The largest panel that a wide screen shows at full size.</summary>
    public static readonly Vector2 Wide = new(1230, 680);

    private readonly UiRect _root;

    /// <param name="root">The window's root.</param>
    /// <param name="size">The size, without the ribbon above.</param>
    /// <param name="title">The text on the ribbon; none: no ribbon.</param>
    /// <param name="canClose">Whether it has the button that closes the window.</param>
    /// <param name="isHard">Whether it is about a hard level.</param>
    public Panel(UiRect root, Vector2 size, string title = "", bool canClose = true, bool isHard = false)
        : base(root, "ui/panel")
    {
        _root = root;
        Size = size;
        Below = new UiColumn(this, "Below") { Gap = 8 }.From(At.Top).Place(At.Bottom, 0, -4);
        var window = Window.Of(root);
        window?.Motion.SetPanel(this);
        window?.WhenBuilt(Arrange);
        if (title.Length > 0)
        {
            Headroom = RibbonRise;
            window?.Motion.AddPop(new TitleRibbon(this, title, isHard).Place(At.Top, 0, RibbonRise - 62));
        }

        if (UserProfile.SpecialEventDecorAvailable)
            new UiImage(this, "icons/event-decoration") { Size = new(104) }.Place(At.BottomLeft, 30, 34);
        if (canClose && window is not null)
            new RoundButton(this, "ui/round-close", 76, window.OnCloseButtonPressed).Place(At.TopRight, -18, -20);
    }

    /// <summary>Holds what hangs under the frame and comes and goes with it, such as friends or an offer.</summary>
    public UiColumn Below { get; }

    /// <summary>How far the ribbon, or whatever else stands on the frame, rises above it.</summary>
    public float Headroom { get; set; }

    /// <summary>Runs once, when all parts of the window are there.</summary>
    protected virtual void Arrange()
    {
        var screen = _root.Size;
        var countersEnd = _root.Children.OfType<CounterBar>().Select(bar => bar.Position.X + bar.Size.X / 2)
            .DefaultIfEmpty().Max();
        var isTitleBeside = countersEnd < (screen.X - TitleRibbon.Width) / 2;
        var above = countersEnd == 0 ? Headroom + Overhang
            : isTitleBeside ? MathF.Max(Headroom + Overhang, CounterBar.Strip + Overhang)
            : Headroom + CounterBar.Strip;
        var below = Below.Size.Y + Overhang;
        var needed = new Vector2(Size.X + 2 * Overhang, above + Size.Y + below);
        var scale = MathF.Min(1, MathF.Min(screen.X / needed.X, screen.Y / needed.Y));

        // the root still covers the screen, so that what is tied to a corner stays there
        _root.Scale = new(scale);
        _root.Size = screen / scale;
        var highest = (_root.Size.Y - Size.Y) / 2 - above;
        Position = new(0, MathF.Min(highest, (Below.Size.Y - Headroom) / 2));
    }
}
