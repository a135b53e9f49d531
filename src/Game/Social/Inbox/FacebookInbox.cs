using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Social.Inbox;

/// <summary>The <see cref="InboxPage"/> as a window of its own.</summary>
public sealed class FacebookInbox : Window
{
    public const string ScreenName = "Facebook-Inbox";

    private readonly InboxPage _page;

    public FacebookInbox() => _page = new(Close);

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtMessages"));
        if (sheet.IsWide && FacebookManager.IsUserLoggedIn && FacebookManager.Requests.Received.Count > 0)
            sheet.Choices.Picture("icons/inbox", 150);
        _page.AddTo(sheet.About, sheet.Choices);
    }

    protected override void OnShown() => InboxPage.Follow(this, Rebuild);
}
