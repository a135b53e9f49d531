using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.Map.SidePanel;

namespace Marrowbloom.Game.Social.Inbox;

/// <summary>The <see cref="InboxPage"/> in the map's side panel.</summary>
public sealed class FacebookInbox : SidePage
{
    public const string ScreenName = "Facebook-Inbox";

    // what the list's buttons take, and one request
    private const float ButtonsHeight = 250;
    private const float RowHeight = 104;

    private readonly InboxPage _page;

    public FacebookInbox()
        : base("txtMessages") => _page = new(Close_Restart);

    protected override void BuildPage(UiRect room)
    {
        var column = new UiColumn(room) { Size = room.Size, Gap = 14 };
        _page.AddTo(column, column, (room.Size.Y - ButtonsHeight) / RowHeight);
    }

    protected override void OnShown()
    {
        base.OnShown();
        InboxPage.Follow(this, Rebuild);
    }
}
