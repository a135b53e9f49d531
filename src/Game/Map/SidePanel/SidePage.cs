using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame.Layout;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.SidePanel;

/// <summary>
/// A window of the map's side panel: a drawer with the tabs at its edge. To add one, derive from this, register it and
/// give it a row in <see cref="MapPlaces.SideTabs"/>.
/// </summary>
public abstract class SidePage : Window
{
    private const float Width = Panel.ContentWidth + 48;
    private const float Above = 62;
    private const float Below = 12;

    // the frame's right edge lies beyond the screen
    private const float Tuck = 60;

    private readonly string _titleId;

    protected SidePage(string titleId) => _titleId = titleId;

    public override double CloseTime => 0.35;

    /// <summary>Closes at once, before another window opens.</summary>
    public void Close_Restart()
    {
        Motion.IsSkipped = true;
        Close();
    }

    /// <summary>
    /// Fills the page. Its room is <see cref="Panel.ContentWidth"/> wide and as high as the screen lets.
    /// </summary>
    protected abstract void BuildPage(UiRect room);

    /// <summary>Stacks rows in the room; too many of them scroll.</summary>
    protected static UiColumn AddColumn(UiRect room) =>
        new(new UiScroll(room) { Size = room.Size + new Vector2(24, 0) }) { Size = room.Size, Gap = 12, Margin = 8 };

    protected sealed override void Build(UiRect root)
    {
        var scale = MathF.Min(1, root.Size.X / (Width + RightSide_Panel.Width + 4));
        var drawer = new UiRect(root, "Drawer") { Size = new(Width, root.Size.Y / scale), Scale = new(scale) };
        drawer.From(At.Right).Place(At.Right).Add<TapArea>();
        Motion.SetDrawer(drawer, new(Width * scale, 0));

        // the tabs keep their height on the screen, also where an upright picture shrinks the drawer
        var tabs = LayoutRules.ClosedSidePanel;
        _ = new RightSide_Panel(drawer, this, open: (tabs with { Y = tabs.Y / scale }, tabs));
        var frame = new UiImage(drawer, "ui/panel");
        frame.Fill(bottom: Below, right: -Tuck, top: Above);
        new TitleRibbon(drawer, Texts.Get(_titleId), isHard: false) { Scale = new(0.86f) }
            .Place(At.Top, -24, -Above - 6);
        new RoundButton(drawer, "ui/round-close", 76, OnCloseButtonPressed).Place(At.TopRight, -46, -Above - 2);

        var room = new UiRect(drawer, "Room") { Size = new(Panel.ContentWidth, drawer.Size.Y - Above - Below - 104) };
        BuildPage(room.From(At.Top).Place(At.Top, 10, -Above - 66));
    }

    protected override void OnShown()
    {
        Listen(Object.Get<TapArea>()!.Clicked, Close);

        // the player arrives on the map anew
        Listen(DataBaseManager.OnProgressChanged, Close_Restart);
    }
}
