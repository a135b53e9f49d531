using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Game.Social.Picker;

/// <summary>Asks friends for a life.</summary>
public sealed class FacebookLives() : FriendPicker(RequestKind.AskLife, "txtAskLives", Tab.All)
{
    public const string ScreenName = "Facebook-Lives";
}
