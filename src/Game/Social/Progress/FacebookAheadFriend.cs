using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Social.Progress;

/// <summary>Shows the player in front of the friend whom they have just passed, and offers to tell of it.</summary>
public sealed class FacebookAheadFriend : Window, INamedWindow
{
    private readonly int _level = UserProfile.CurrentLevel;

    public static string ScreenName => "Facebook-AheadOfFriends";

    /// <summary>There is no friend left to pass.</summary>
    public bool IsAheadAll { get; set; }

    private PlayingFriendsData? Passed => IsAheadAll
        ? null
        : FacebookManager.Friends.Playing.FirstOrDefault(friend => friend.LastUnlockedLevel == _level);

    /// <summary>Whether this win has passed a friend, which is told once a level.</summary>
    internal static bool BragFriend(int level)
    {
        if (!FacebookManager.IsUserLoggedIn || CloudPreferences.BragLevel.Value >= level
            || level == UserProfile.TotalLevels || level < UserProfile.LastUnlokedLevel - 1)
            return false;
        var friends = FacebookManager.Friends.Playing;
        var isAheadOfAll = friends.Count > 0 && friends.All(friend => friend.LastUnlockedLevel < level);
        var hasPassed = friends.Any(friend => friend.LastUnlockedLevel == level);
        if (hasPassed || (isAheadOfAll && !CloudPreferences.WasAheadOfAll.Value))
            CloudPreferences.BragLevel.Value = level;
        CloudPreferences.WasAheadOfAll.Value = isAheadOfAll;
        return hasPassed;
    }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtAheadWindow"));
        var stage = sheet.About.Stage(new(460, 270));
        if (Passed is { } friend)
            AddPerson(stage, friend, 124).Place(At.Bottom, -136, 116);
        if (FacebookManager.Me is { } me)
        {
            var player = AddPerson(stage, me, 176).Place(At.Bottom, Passed is null ? 0 : 112, 142);
            new UiImage(player, "icons/crown") { Size = new(84), Turn = -16 }.Place(At.Top, 34, 8);
        }

        if (Passed is not null)
            new UiImage(stage, "ui/arrow") { Size = new(64) }.Place(At.Bottom, -24, 122);
        sheet.Choices.Text(Markup.Plain(News.Title));
        sheet.Choices.Other("txtShare", OnShareButtonPressed).Icon = "icons/share";
        sheet.Choices.Main("txtContinue", Close);
    }

    private SharedNews News => Passed is { } friend
        ? new("FacebookAhead", Texts.Get("txtAheadTitle", friend.FirstName), Texts.Get("txtAheadMsg", _level))
        : new("FacebookAhead", Texts.Get("txtAheadAllTitle"), Texts.Get("txtAheadAllMsg", _level));

    private UiRect AddPerson(UiRect stage, FriendData person, float size)
    {
        var frame = new UiImage(stage, "ui/friend-frame") { Size = new(size) };
        FriendPicture.OfAnybody(frame, person, size * 0.76f).Place(At.Middle, 0, size * 0.015f);
        new UiText(frame, Markup.Plain(person.FirstName), Ink.Heading) { Size = new(190, 48), LeastSize = 16 }
            .Place(At.Bottom, 0, -28);
        Motion.AddPop(frame);
        return frame;
    }

    private void OnShareButtonPressed() => Sharing.Share(this, News, shared: Close);
}
