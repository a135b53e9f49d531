using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Game.Social.Picker;

/// <summary>Invites friends who don't play yet. Only opened while invitations are switched on.</summary>
public sealed class FacebookInviteFriends() : FriendPicker(RequestKind.Invite, "txtPlayWithFriends", Tab.Invitable),
    INamedWindow
{
    public static string ScreenName => "Facebook-InviteFriends";
}
