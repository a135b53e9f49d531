using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map.SidePanel;

namespace Marrowbloom.Game.Map.SectionList;

/// <summary>The <see cref="MapList"/> in the side panel.</summary>
public sealed class MapContent() : SidePage("txtMap"), INamedWindow
{
    private MapList? _list;

    public static string ScreenName => "Map-screen-content";

    protected override void BuildPage(UiRect room) => (_list ??= new(this)).AddTo(room, room.Size.Y);
}
