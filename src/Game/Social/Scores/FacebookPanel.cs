using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Social.Picker;

namespace Marrowbloom.Game.Social.Scores;

/// <summary>
/// Hangs under the windows around a level and ranks the player among their friends there, each with a heart that sends
/// them a life. Without a login it shows the player's own score and the way to connect.
/// </summary>
internal sealed class FacebookPanel : UiRect
{
    private const int ShortName = 6;
    private const float Rim = 18;

    // the corners of a window's frame are higher than the whole strip
    private const float FrameScale = 0.6f;
    private const float InviteWidth = 110;

    private readonly int _level = UserProfile.CurrentLevel;
    private readonly bool _isWide;

    /// <param name="below">The room under a sheet.</param>
    public FacebookPanel(UiRect below)
        : base(below, "FacebookContainer")
    {
        _isWide = below.Parent is Sheet { IsWide: true };
        Size = _isWide ? new(1060, 150) : new(Panel.Width, 224);
        FacebookManager.OnLoginCompleted.Connect(this, _ => CheckFriendsData());
        FacebookManager.Friends.OnFriendsLastUnlockedLevelFetched.Connect(this, CheckFriendsData);
        CheckFriendsData();
    }

    public static bool IsOffered => Constants.IsFacebookAvailable && UserProfile.IsMainMap;

    private static string Shortened(FriendData friend) => PlayerName.Cut(friend.FirstName, ShortName, "...");

    private static UiText AddLine(UiRect card, string text, TextStyle style) =>
        new(card, Markup.Plain(text), style) { Size = new(112, 36), LeastSize = 14 };

    private void CheckFriendsData()
    {
        FillFriendsData();
        if (FacebookManager.IsUserLoggedIn)
        {
            FacebookManager.Friends.GetUserFriendsLevelsScore(_level).Watch(_ =>
            {
                if (IsAlive)
                    FillFriendsData();
            });
        }
    }

    private void FillFriendsData()
    {
        DestroyChildren();
        _ = new UiImage(this, "ui/panel") { Size = Size / FrameScale, Scale = new(FrameScale) };
        if (!FacebookManager.IsUserLoggedIn)
        {
            AddConnect();
            return;
        }

        var ranking = FacebookManager.Friends.RankingOf(_level);
        var invites = FacebookManager.IsInviteFriendAvaiable;
        var invitable = invites && ranking.Count < 2 ? FacebookManager.Friends.Invitable : [];
        var count = ranking.Count + invitable.Count;
        var length = Size.X - 2 * Rim - (invites ? InviteWidth : 0);
        // upright, four fit; of more a half shows that they go on, where a number without its last digit would mislead
        var step = _isWide ? 240 : length / (count == 4 && !invites ? count : 3.5f);
        var room = new Vector2(MathF.Min(count * step, length), Size.Y - 32);
        var list = new LongList(this, room, count, step, AddCard, isSideways: true);
        list.Position = new(invites ? -InviteWidth / 2 : 0, 4);
        list.Reveal(ranking.ToList().FindIndex(entry => entry.Friend == FacebookManager.Me && entry.LevelScore > 0));
        if (invites)
            new RoundButton(this, "ui/round-plus", 84, OnInviteClick).Place(At.Right, -Rim - InviteWidth / 2, 4);

        void AddCard(UiRect card, int index)
        {
            if (index < ranking.Count)
                AddRanked(card, ranking[index], index + 1, isAlone: ranking.Count == 1);
            else
                AddInvitable(card, invitable[index - ranking.Count]);
        }
    }

    private static void OnInviteClick() =>
        Sharing.WhenConnected(() => StackManager.Instance.SpawnUIScreen<FacebookInviteFriends>());

    private void AddConnect()
    {
        var card = new UiRect(this) { Size = new(236, Size.Y - 36) }.Place(At.Middle, _isWide ? -190 : -176, 4);
        var score = UserProfile.GetLevelData(_level)?.LevelScore ?? 0;
        Arrange(card, new PlayerPicture(card, 88), PlayerName.Cut(UserProfile.GetUserName()), $"{score}");
        ConnectButton.Add(this, ButtonLook.Blue, new(320, 96)).Place(At.Middle, _isWide ? 150 : 76, 2);
    }

    private void AddRanked(UiRect card, FriendsLevelData entry, int rank, bool isAlone)
    {
        var (friend, isMe) = (entry.Friend, entry.Friend == FacebookManager.Me);
        if (isMe)
            _ = new UiImage(card, "ui/slot-on") { Size = card.Size - new Vector2(4, 0) };
        var name = isMe && !isAlone ? PlayerName.Cut(UserProfile.GetUserName())
            : !isMe || entry.LevelScore > 0 ? Shortened(friend)
            : Texts.Get("txtYou");
        var picture = Arrange(card, FriendPicture.OfAnybody(card, friend, 80), name, $"{entry.LevelScore}");
        new UiText(picture, $"{rank}.", Ink.Rimmed(36, 4, Ink.Plum)) { Hugs = true }.Place(At.BottomLeft, 0, 14);
        if (rank == 1 && !isAlone)
            new UiImage(picture, "icons/crown") { Size = new(46), Turn = 22 }.Place(At.TopLeft, 10, -10);
        if (!isMe)
            AddRequestButton(picture, "ui/heart-full", friend, RequestKind.SendLife, () => friend.CanSendLife);
    }

    private void AddInvitable(UiRect card, InvitableFriendsData friend)
    {
        var picture = Arrange(card, new FriendPicture(card, friend, 80), Shortened(friend), Texts.Get("txtInvite"));
        AddRequestButton(picture, "ui/round-plus", friend, RequestKind.Invite, () => true);
    }

    /// <summary>Upright the picture stands above the name and the score, wide beside them.</summary>
    private UiImage Arrange(UiRect card, UiImage picture, string name, string score)
    {
        var (x, y) = _isWide ? (54, 18) : (0, -30);
        AddLine(card, name, Ink.Plain with { Size = 30 }).Place(At.Middle, x, y);
        AddLine(card, score, Ink.Plain with { Cut = Cut.Title }).Place(At.Middle, x, y - 32);
        return picture.Place(At.Middle, _isWide ? -58 : 0, _isWide ? 0 : 34);
    }

    private static void AddRequestButton(
        UiRect picture, string icon, FriendData friend, RequestKind kind, Func<bool> may)
    {
        GatedButton? button = null;
        button = new GatedButton(picture, icon, new(44), () => Sharing.WhenConnected(Send)) { NeedsFreshTap = true };
        button.Place(At.BottomRight, 2, 14);
        Show();

        void Send() => FacebookManager.Requests.SendAppRequest(kind, [friend]).Watch(_ => Show());

        void Show()
        {
            var sprite = picture.Host.Assets.Sprite(icon);
            (button!.IsEnabled, button.Face.Sprite) = may() ? (true, sprite) : (false, sprite?.Grey);
        }
    }
}
