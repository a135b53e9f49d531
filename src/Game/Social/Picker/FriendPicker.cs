using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Social.Parts;

namespace Marrowbloom.Game.Social.Picker;

/// <summary>
/// Lets the player tick friends and sends them all one kind of request, a batch at a time. It stays open.
/// </summary>
public abstract class FriendPicker : Window
{
    private const double BatchGap = 0.5;

    private readonly RequestKind _kind;
    private readonly string _titleId;
    private Tab _tab;
    private GameTask? _sending;

    private protected FriendPicker(RequestKind kind, string titleId, Tab tab)
    {
        (_kind, _titleId, _tab) = (kind, titleId, tab);
        Selection = new(() => _tab switch
        {
            Tab.Playing => Friends.Playing,
            Tab.All => [.. Friends.Playing, .. Friends.Invitable],
            _ => Friends.Invitable,
        });
    }

    private protected enum Tab
    {
        Playing,
        All,

        /// <summary>The only list of its window.</summary>
        Invitable,
    }

    internal Selection<FriendData> Selection { get; }

    private static FriendList Friends => FacebookManager.Friends;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get(_titleId));
        if (_tab != Tab.Invitable)
        {
            var tabs = (sheet.IsWide ? sheet.Choices : sheet.About).Row(80, gap: 8);
            AddTab(tabs, Tab.Playing, "txtPlayingFriends");
            AddTab(tabs, Tab.All, "txtAllFriends");
        }

        TickList.Add(sheet.About, 4.5f, Selection, friend => (friend, Markup.Plain(friend.Name), ""));
        if (sheet.IsWide)
            sheet.Choices.Picture(_kind == RequestKind.Invite ? "icons/friends" : "ui/heart-full", 120);
        if (Selection.Entries.Count > 0)
            TickList.AddSelectAll(sheet.Choices, Selection);
        var send = sheet.Choices.Main(_kind == RequestKind.Invite ? "txtInvite" : "txtSend", OnAcceptButtonPressed);
        send.IsEnabled = Selection.Ticked.Any();
        Selection.Changed.Connect(send, () => send.IsEnabled = Selection.Ticked.Any());
    }

    protected override void OnShown()
    {
        Listen(Friends.OnListReceived, Rebuild);
        Friends.GetPlayingFriendsList();
        Friends.GetInvitableFriendsList();
    }

    private void AddTab(UiRect row, Tab tab, string textId)
    {
        var button = new GatedButton(row, tab == _tab ? "ui/slot-on" : "ui/slot", new(250, 80), () => Choose(tab));
        new UiText(button.Face, Texts.Get(textId), Ink.Plain) { Size = new(214, 50), LeastSize = 20 }
            .Place(At.Middle, 0, 3);
    }

    private void Choose(Tab tab)
    {
        if (tab == _tab)
            return;
        _tab = tab;
        Selection.SetAll(isTicked: true);
        Rebuild();
    }

    private void OnAcceptButtonPressed()
    {
        if (!FacebookManager.IsUserLoggedIn)
            StackManager.Instance.Open<IConnectWindow>();
        else if (_sending is null or { IsOver: true })
            _sending = Run(SendBatches([.. Selection.Ticked]));
    }

    private IEnumerator<Wait> SendBatches(FriendData[] queue)
    {
        foreach (var batch in queue.Chunk(AppRequests.BatchSize))
        {
            // the player may have unticked some since
            if (Array.FindAll(batch, Selection.IsTicked) is not { Length: > 0 } recipients)
                continue;
            var sent = FacebookManager.Requests.SendAppRequest(_kind, recipients);
            yield return sent.Arrived;
            if (sent.Reply is not { IsOk: true, Value.Count: > 0 })
                yield break;
            Toast.Show("txtSentToFriends");
            yield return Wait.Seconds(BatchGap);
        }
    }
}
