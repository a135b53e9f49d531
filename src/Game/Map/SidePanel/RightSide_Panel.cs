using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Frame.Layout;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.SidePanel;

/// <summary>
/// The tabs of the side panel: at the map's right edge, and again on each <see cref="SidePage"/> that slides out from
/// there. Which tab is open is known by the stack of windows alone.
/// </summary>
internal sealed class RightSide_Panel : UiRect
{
    public const float Width = 88;

    private const float Step = 84;

    // it hangs by the middle of its first tab
    private const float FirstTab = Step / 2 + 6;

    private readonly SidePage? _page;
    private int _shown = -1;

    /// <param name="parent">What it stands on.</param>
    /// <param name="page">The open page, whose tab is marked.</param>
    /// <param name="open">Where it stands from that page's top left corner.</param>
    public RightSide_Panel(GameObject parent, SidePage? page = null, (Vector2, Vector2)? open = null)
        : base(parent)
    {
        _page = page;
        Anchor = page is null ? At.TopRight : At.TopLeft;
        LayoutRules.SidePanelPlace(this, open);
        Follow();
        Add(new Watcher(Follow));
    }

    public static bool IsSidePanelOpen => StackManager.Instance.Find<SidePage>() is not null;

    // its right edge is tucked away
    private static float Tuck => LayoutRules.ClosedSidePanel.X;

    /// <summary>Opens a page, in place of another if need be. The one that is open closes.</summary>
    public static void SetPanelActive(string screenName)
    {
        var open = StackManager.Instance.Find<SidePage>();
        if (open?.Name == screenName)
        {
            open.Close();
            return;
        }

        open?.Close_Restart();
        if (StackManager.Instance.SpawnUIScreen(screenName, prepare: page => page.Motion.IsSkipped = open is not null)
            is { } opened)
            opened.Motion.IsSkipped = false;
        InputController.DisableInputForDelay(open is null ? 0.4 : 0.1);
    }

    private void Follow()
    {
        var (tabs, shown) = (MapPlaces.Instance.SideTabs, 0);
        for (var i = 0; i < tabs.Count; i++)
            shown |= tabs[i].IsShown() ? 1 << i : 0;
        if (shown == _shown)
            return;
        _shown = shown;
        Build();
    }

    private void Build()
    {
        var tabs = MapPlaces.Instance.SideTabs.Where(tab => tab.IsShown()).ToList();
        DestroyChildren();
        Size = new(Width + Tuck, tabs.Count * Step + 20);
        Pivot = new(1, 1 - FirstTab / Size.Y);
        new UiImage(this, "ui/bar").Fill(right: -10);
        for (var i = 0; i < tabs.Count; i++)
            AddTab(tabs[i]).Place(At.TopLeft, Width / 2 + 5, -FirstTab - Step * i);
    }

    private GatedButton AddTab(SideTab tab)
    {
        var isOpen = _page?.Name == tab.ScreenName;
        var button = new GatedButton(this, "", new(74), () => SetPanelActive(tab.ScreenName))
        {
            Name = tab.ScreenName,
            Delay = 0,
            BlockTime = 0.35,
            // a double click opens a page and doesn't close it again; on the map they lie where windows are closed
            NeedsFreshTap = isOpen || _page is null,
        };
        if (isOpen)
        {
            _ = new UiImage(button.Face, "ui/map-card-ground") { Size = new(88, 96), Tint = Colour.Hex("#FFD75E") };
            new UiImage(button, "ui/arrow") { Size = new(30) }.Place(At.Left, 0, 2);
        }

        var icon = new UiImage(button.Face, tab.Icon) { Size = new(isOpen ? 52 : 60) };
        icon.Position = new(isOpen ? 4 : 0, 2);
        if (tab.Badge is { } number)
            CountBadge.AddTo(icon, number).Place(At.TopLeft, 8, -2);
        return button;
    }
}
