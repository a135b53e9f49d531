using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// The first of the friends who stand at one level, in a ring; more rings behind it tell of the others.
/// </summary>
public sealed class FriendFrame : UiRect
{
    public const float Width = 74;

    public FriendFrame(GameObject parent, IGrouping<int, PlayingFriendsData> friends)
        : base(parent, $"FBLevelFRImg_{friends.Count()}_{friends.Key}")
    {
        Size = new(Width);
        for (var behind = Math.Min(friends.Count() - 1, 2); behind >= 0; behind--)
            _ = new UiImage(this, "ui/friend-frame") { Size = Size, Position = new(4 * behind, 7 * behind) };
        new FriendPicture(this, friends.First(), Width * 0.76f).Place(At.Middle, 0, 1);
    }
}
