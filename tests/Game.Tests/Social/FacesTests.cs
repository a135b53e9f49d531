using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Identity;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Settings;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Social;

/// <summary>What the player looks like, to themselves and to friends.</summary>
public sealed class FacesTests : IDisposable
{
    private const int Broccoli = 4;
    private const int Snail = 18; // a resident's

    private readonly Device _game = new();

    private static int Face => ProfilePreferences.AvatarId.Value;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false, 0, false)]
    [InlineData(true, 0, true)]
    [InlineData(false, 20, true)]
    public void A_newcomer_gets_another_face_than_their_friends_unless_they_chose_it_or_none_is_free(
        bool isChosen, int others, bool stays)
    {
        _game.StartAt(3);
        if (isChosen)
            UserProfile.TakeAvatar(Snail);
        else
            ProfilePreferences.AvatarId.Value = Snail; // as if by chance
        for (var avatar = 1; avatar <= others; avatar++)
            AddFriend(avatar);
        _game.Connect("Ann");
        var face = Face;
        Assert.Equal(stays, face == Snail);
        Assert.Equal(stays, FacebookManager.Friends.Playing.Any(friend => FaceOf(friend.Id) == face));
        AssertIsShown();

        // whoever takes the same face later, takes it from nobody
        AddFriend(face);
        _game.Start().Settle();
        Assert.Equal(face, Face);
    }

    [Fact]
    public void Each_account_of_a_computer_keeps_its_face()
    {
        _game.StartAt(3);
        UserProfile.TakeAvatar(Broccoli);
        _game.Connect("Ann");
        FacebookManager.Logout();
        _game.Connect("Bob");
        var bobs = Face;
        Assert.NotEqual(Broccoli, bobs);
        AssertIsShown();

        foreach (var (name, face) in new[] { ("Ann", Broccoli), ("Bob", bobs) })
        {
            FacebookManager.Logout();
            _game.Connect(name);
            Assert.Equal(face, Face);
            AssertIsShown();
        }

        using var second = new Device(_game).StartAt(1);
        second.Connect("Ann");
        Assert.Equal(Broccoli, Face);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_connected_can_change_their_face_unless_a_photo_goes_before_it(bool hasPhoto)
    {
        _game.StartAt(3).Forge(request => hasPhoto && request.Path == $"{SocialIdentity.MeId}/picture"
            ? $$$"""{"data":{"is_silhouette":false,"url":"{{{new Uri(request.Address, "/avatars/1.png")}}}"}}"""
            : null);
        _game.Connect("Ann");
        _game.Open(SettingsScreen.ScreenName);
        Assert.Equal(hasPhoto ? 0 : 1, _game.Host.Count("icons/edit"));
        if (hasPhoto)
            return;

        _game.Host.TapPicture("icons/edit");
        _game.Host.Run(1);
        Assert.True(_game.Host.Says("Ann"));
        Assert.False(_game.Host.Says("Your name"));
        _game.Host.TapPicture(UserAvatar.PictureOf(Snail)!);
        _game.Host.Run(1);
        _game.Tap("Save");
        Assert.Equal((Snail, "Ann", false), (Face, UserProfile.GetUserName(), UserProfile.HasName));
        AssertIsShown();
        _game.Start().Settle().OpenMap();
        Assert.Equal(Snail, Face);
        AssertIsShown();
    }

    private void AddFriend(int avatar)
    {
        _game.AddPlayer($"Friend {avatar}", level: 2);
        _game.Cloud.Update(Tables.Profile, new($"local-1:Friend {avatar}-2"), [Change.Set("AvatarId", avatar)]);
    }

    /// <summary>As friends see it.</summary>
    private int FaceOf(string id) => _game.Network().AvatarOf(_game.Network().Find(id)!);

    private void AssertIsShown()
    {
        Assert.Equal(Face, FaceOf(SocialIdentity.MeId));
        var shown = _game.Host.Root.All<PlayerPicture>();
        Assert.NotEmpty(shown);
        Assert.All(shown, picture => Assert.Equal(UserAvatar.PictureOf(Face), picture.Sprite!.Name));
    }
}
