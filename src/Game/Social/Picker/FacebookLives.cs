using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Game.Social.Picker;

/// <summary>Asks friends for a life.</summary>
public sealed class FacebookLives() : FriendPicker(RequestKind.AskLife, "txtAskLives", Tab.All), INamedWindow
{
    public static string ScreenName => "Facebook-Lives";
}
