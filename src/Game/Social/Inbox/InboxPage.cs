using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Social.Parts;
using Marrowbloom.Game.Social.Picker;

namespace Marrowbloom.Game.Social.Inbox;

/// <summary>
/// The lives and wishes that friends have sent, as rows of <see cref="Panel.ContentWidth"/> for whatever stacks them:
/// the window "Facebook-Inbox", or a side panel. Without any, or without a login, it shows what to do about that.
/// </summary>
/// <param name="leaving">Closes what shows the page, before a login or invitations.</param>
public sealed class InboxPage(Action leaving)
{
    private readonly Selection<AppRequestsData> _selection = new(() => FacebookManager.Requests.Received);

    /// <summary>
    /// Asks what has come, and has the page built anew whenever that changes while its owner is shown.
    /// </summary>
    public static void Follow(WorkOwner owner, Action rebuild)
    {
        FacebookManager.Requests.OnApprequestListReceived.Subscribe(owner, rebuild);
        FacebookManager.Requests.GetAppRequestData();
    }

    /// <param name="about">Takes the list, or all of the page where there is none.</param>
    /// <param name="choices">Takes the list's buttons; it may be the same column.</param>
    /// <param name="rows">How many requests are seen at once, at most.</param>
    public void AddTo(UiRect about, UiRect choices, float rows = 4.5f)
    {
        if (!FacebookManager.IsUserLoggedIn)
        {
            FacebookLogin.AddOffer(about, leaving);
        }
        else if (_selection.Entries.Count == 0)
        {
            AddEmpty(about);
        }
        else
        {
            TickList.Add(about, Math.Min(rows, Math.Max(3, _selection.Entries.Count)), _selection, LookOf);
            TickList.AddSelectAll(choices, _selection);
            _ = new TextButton(choices, ButtonLook.Green, Texts.Get("txtAccept"), AcceptButton, TextButton.Main);
        }
    }

    private static (FriendData, string, string) LookOf(AppRequestsData request)
    {
        var isGift = request.Kind == RequestKind.SendLife;
        var text = Texts.Get(isGift ? "txt_fbmsglifeaccept" : "txt_fbmsglifesend", Markup.Plain(request.Sender.Name));
        return (request.Sender, text, isGift ? "ui/heart-full" : "ui/heart-empty");
    }

    private void AddEmpty(UiRect column)
    {
        _ = new UiImage(column, "icons/inbox") { Size = new(190) };
        _ = new Label(column, Texts.Get("txtNoMessages"), Ink.Message, new(Panel.ContentWidth, 170), isLong: true);
        var invites = FacebookManager.IsInviteFriendAvaiable;
        _ = new TextButton(
            column, ButtonLook.Green, Texts.Get(invites ? "txtInvite" : "txtSendLives"), Open, new(430, 125));

        void Open()
        {
            if (invites)
                leaving();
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
