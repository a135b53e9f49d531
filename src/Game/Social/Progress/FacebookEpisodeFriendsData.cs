using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Social.Progress;

/// <summary>Puts a small frame beside each level of the map that a friend has come to; a stack where there are several.</summary>
internal static class FacebookEpisodeFriendsData
{
    public static void ShowFriendsData(MapSection section)
    {
        if (!FacebookManager.IsUserLoggedIn)
            return;
        foreach (var friends in FacebookManager.Friends.ByLevel(UserProfile.TotalLevels).Where(at => section.Has(at.Key)))
            new FriendFrame(section.On(friends.Key), friends).Position = section.SpotBeside(friends.Key, FriendFrame.Width);
    }
}
