using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Map.SidePanel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Social.Parts;
using Marrowbloom.Game.Social.Picker;

namespace Marrowbloom.Game.Social.Inbox;

/// <summary>
/// The side panel's page with the lives and wishes that friends have sent. Without any, or without a login, it shows
/// what to do about that.
/// </summary>
public sealed class FacebookInbox() : SidePage("txtMessages"), INamedWindow
{
    private const float ButtonsHeight = 250;
    private const float PictureSize = 190;

    private readonly Selection<AppRequestsData> _selection = new(() => FacebookManager.Requests.Received);

    public static string ScreenName => "Facebook-Inbox";

    protected override void BuildPage(UiRect room)
    {
        var column = new UiColumn(room) { Size = room.Size, Gap = 14 };
        if (!FacebookManager.IsUserLoggedIn)
            FacebookLogin.AddOffer(column, Close_Restart);
        else if (_selection.Entries.Count == 0)
            AddEmpty(column);
        else
            AddRequests(column, room.Size.Y);
    }

    protected override void OnShown()
    {
        base.OnShown();
        Listen(FacebookManager.Requests.OnApprequestListReceived, Rebuild);
        FacebookManager.Requests.GetAppRequestData();
    }

    private static (FriendData, string, string) LookOf(AppRequestsData request)
    {
        var isGift = request.Kind == RequestKind.SendLife;
        var text = Texts.Get(isGift ? "txt_fbmsglifeaccept" : "txt_fbmsglifesend", Markup.Plain(request.Sender.Name));
        return (request.Sender, text, isGift ? "ui/heart-full" : "ui/heart-empty");
    }

    private void AddRequests(UiColumn column, float height)
    {
        var fitting = (height - ButtonsHeight) / TickList.Step;
        var rows = Math.Min(fitting, Math.Max(3, _selection.Entries.Count));
        if ((fitting - rows) * TickList.Step >= PictureSize + column.Gap)
            _ = new UiImage(column, "icons/inbox") { Size = new(PictureSize) };
        TickList.Add(column, rows, _selection, LookOf);
        TickList.AddSelectAll(column, _selection);
        _ = new TextButton(column, ButtonLook.Green, Texts.Get("txtAccept"), AcceptButton, TextButton.Main);
    }

    private void AddEmpty(UiRect column)
    {
        _ = new UiImage(column, "icons/inbox") { Size = new(PictureSize) };
        _ = new Label(column, Texts.Get("txtNoMessages"), Ink.Message, new(Panel.ContentWidth, 170), isLong: true);
        var invites = FacebookManager.IsInviteFriendAvaiable;
        _ = new TextButton(
            column, ButtonLook.Green, Texts.Get(invites ? "txtInvite" : "txtSendLives"), Open, new(430, 125));

        void Open()
        {
            if (invites)
                Close_Restart();
            var picker = invites ? FacebookInviteFriends.ScreenName : FacebookSendLives.ScreenName;
            Sharing.WhenConnected(() => StackManager.Instance.SpawnUIScreen(picker));
        }
    }

    private void AcceptButton()
    {
        if (!FacebookManager.IsUserLoggedIn)
        {
            StackManager.Instance.Open<IConnectWindow>();
            return;
        }

        AppRequestsData[] ticked = [.. _selection.Ticked];
        if (ticked.Length > 0)
            GameHost.Current.Sound.Play("rewardSound");
        FacebookManager.Requests.Accept(ticked);
    }
}
