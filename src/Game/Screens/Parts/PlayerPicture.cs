using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Identity;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// The player's own picture, wherever a screen shows it: the photo that they have in the friends' network, or the
/// chosen one. A new choice is seen at once.
/// </summary>
public sealed class PlayerPicture : UiImage
{
    public PlayerPicture(GameObject parent, float size)
        : base(parent)
    {
        Size = new(size);
        UserProfile.OnDataChanged.Connect(this, Show);
        FacebookManager.Pictures.OnImageDownloadCompleted.Connect(this, _ => Show());
        Show();
    }

    private void Show()
    {
        if (FacebookManager.Me?.Sprite is { } photo)
            Sprite = photo;
        else if (UserAvatar.PictureOf(ProfilePreferences.AvatarId.Value) is { } picture)
            Sprite = Host.Assets.Sprite(picture);
    }
}
