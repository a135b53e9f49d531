using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Social.Progress;

/// <summary>
/// Puts a small frame beside each level of the map that a friend has come to; a stack where there are several.
/// </summary>
internal static class FacebookEpisodeFriendsData
{
    public static void ShowFriendsData(MapSection section)
    {
        if (!FacebookManager.IsUserLoggedIn)
            return;
        foreach (var friends in FacebookManager.Friends.ByLevel(UserProfile.TotalLevels))
        {
            var level = friends.Key;
            if (section.Has(level))
                new FriendFrame(section.On(level), friends).Position = section.SpotBeside(level, FriendFrame.Width);
        }
    }
}
