using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Game.Social.Picker;

/// <summary>Sends friends a life each, also those who have had one today.</summary>
public sealed class FacebookSendLives() : FriendPicker(RequestKind.SendLife, "txtSendLives", Tab.Playing), INamedWindow
{
    public static string ScreenName => "Facebook-SendLives";
}
