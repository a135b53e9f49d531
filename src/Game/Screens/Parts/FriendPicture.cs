using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A person's round picture. A stand-in shows until it has arrived.</summary>
public sealed class FriendPicture : UiImage
{
    public FriendPicture(GameObject parent, FriendData person, float size)
        : base(parent, "icons/person")
    {
        Size = new(size);
        FacebookManager.Pictures.OnImageDownloadCompleted.Connect(this, _ => Sprite = person.Sprite ?? Sprite);
        Sprite = person.Sprite ?? Sprite;
    }

    /// <summary>The picture of somebody who may be the player.</summary>
    public static UiImage OfAnybody(GameObject parent, FriendData person, float size) =>
        person == FacebookManager.Me ? new PlayerPicture(parent, size) : new FriendPicture(parent, person, size);
}
