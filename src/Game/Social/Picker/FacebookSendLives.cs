using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Game.Social.Picker;

/// <summary>Sends friends a life each, also those who have had one today.</summary>
public sealed class FacebookSendLives() : FriendPicker(RequestKind.SendLife, "txtSendLives", Tab.Playing)
{
    public const string ScreenName = "Facebook-SendLives";
}
