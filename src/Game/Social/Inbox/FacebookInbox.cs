using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.SidePanel;
using Marrowbloom.Game.Profile.Lives;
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
    private const float ButtonsHeight = 334;
    private const float WarningHeight = 70;
    private const float PictureSize = 190;
    private const double FlightTime = 0.9;
    private const double FlightGap = 0.12;

    private readonly Selection<AppRequestsData> _selection = new(() => FacebookManager.Requests.Received, IsUseful);
    private LongList? _rows;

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

    private static bool IsGift(AppRequestsData request) => request.Kind == RequestKind.SendLife;

    /// <summary>A life that would be lost is better kept for another day.</summary>
    private static bool IsUseful(AppRequestsData request) => !IsGift(request)
        || FacebookManager.Requests.Received.Where(IsGift)
            .Take(LifeController.MaxLivesCount - LifeController.Instance.LivesCount).Contains(request);

    private static (FriendData, string, string) LookOf(AppRequestsData request)
    {
        var textId = IsGift(request) ? "txt_fbmsglifeaccept" : "txt_fbmsglifesend";
        var text = Texts.Get(textId, Markup.Plain(request.Sender.Name));
        return (request.Sender, text, IsGift(request) ? "ui/heart-full" : "ui/heart-empty");
    }

    private void AddRequests(UiColumn column, float height)
    {
        var wanted = Math.Max(3, _selection.Entries.Count);
        var fitting = (height - ButtonsHeight) / TickList.Step;
        var rows = Math.Min(fitting, wanted);
        if ((fitting - rows) * TickList.Step >= PictureSize + column.Gap)
            _ = new UiImage(column, "icons/inbox") { Size = new(PictureSize) };
        var list = _rows = TickList.Add(column, rows, _selection, LookOf)!;
        TickList.AddSelectAll(column, _selection);
        var place = new UiRect(column) { Size = new(Panel.ContentWidth, WarningHeight) };
        var lost = new Label(place, Texts.Get("txt_gift_lost"), Ink.Plain, place.Size, isLong: true);
        LifeController.Instance.OnLifeCountUpdatedEvent.Connect(lost, _ => _selection.Changed.Emit());
        _selection.Changed.Connect(column, WarnIfLost);
        WarnIfLost();
        var accept = new TextButton(column, ButtonLook.Green, Texts.Get("txtAccept"), AcceptButton, TextButton.Main);
        accept.IsEnabled = _selection.Ticked.Any();
        _selection.Changed.Connect(accept, () => accept.IsEnabled = _selection.Ticked.Any());

        // Lives above five are lost, and with endless ones all are full. While there is nothing to warn of, rows that
        // don't fit have the warning's room; the button below stays where it is.
        void WarnIfLost()
        {
            lost.IsOn = LifeController.Instance.LivesCount + _selection.Ticked.Count(IsGift)
                > LifeController.MaxLivesCount;
            var more = lost.IsOn ? 0 : MathF.Min(wanted - rows, WarningHeight / TickList.Step);
            TickList.Resize(list, rows + more);
            place.Size = place.Size with { Y = WarningHeight - more * TickList.Step };
        }
    }

    private void AddEmpty(UiRect column)
    {
        _ = new UiImage(column, "icons/inbox") { Size = new(PictureSize) };
        _ = new Label(column, Texts.Get("txtNoMessages"), Ink.Message, new(Panel.ContentWidth, 170), isLong: true);
        var invites = FacebookManager.IsInviteFriendAvaiable;
        _ = new TextButton(
            column, ButtonLook.Green, Texts.Get(invites ? "txtInvite" : "txtSendLives"), Open, new(430, 125))
        {
            NeedsFreshTap = true, // it comes where lives were accepted
        };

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

        GameHost.Current.Sound.Play("rewardSound");
        FacebookManager.Requests.Accept([.. _selection.Ticked], SendHearts, TellOfFailure);
    }

    private void TellOfFailure()
    {
        if (IsOpen && FacebookManager.IsUserLoggedIn)
            Connection.TellOfFailure();
    }

    /// <summary>Each life in view flies from its row to the map's counter, above this page.</summary>
    private void SendHearts(IEnumerable<AppRequestsData> gifts)
    {
        if (!IsOpen || StackManager.Instance.Find<EpisodeScreen>() is not { } map)
            return;
        var sent = 0;
        foreach (var gift in gifts)
        {
            if (_rows?.RowAt(_selection.Entries.Index().First(entry => entry.Item == gift).Index) is not { } row)
                continue;
            var heart = new UiImage(GameUIController.Instance.Canvas, "ui/heart-full") { Size = new(80) };
            heart.WorldPosition = row.WorldPosition;
            heart.ScaleTo(0.6f, FlightTime).SetDelay(sent * FlightGap);
            heart.RiseTo(map.LivesPlace, FlightTime, Host.Effects.Next(-0.25f, 0.25f)).SetDelay(sent * FlightGap)
                .SetEase(Ease.InOutSine).OnEnd(() =>
            {
                heart.Host.Sound.Play("LifeCollectSound");
                Petals.SparkAt(GameUIController.Instance.Canvas, heart.WorldPosition, scale: 0.9f);
                heart.Destroy();
            });
            sent++;
        }
    }
}
