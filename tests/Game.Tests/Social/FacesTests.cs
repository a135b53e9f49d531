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

    private readonly Device _game = new();

    private static int Face => ProfilePreferences.AvatarId.Value;

    public void Dispose() => _game.Dispose();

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

    [Fact]
    public void Who_is_connected_has_no_other_face_to_choose()
    {
        _game.StartAt(3);
        _game.Open(SettingsScreen.ScreenName);
        Assert.Equal(1, _game.Host.Count("icons/edit"));
        _game.Connect("Ann");
        _game.Open(SettingsScreen.ScreenName);
        Assert.Equal(0, _game.Host.Count("icons/edit"));
        AssertIsShown();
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
