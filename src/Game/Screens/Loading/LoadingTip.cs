using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>A word about friends or sharing on the plain loading picture, for who hasn't tried that yet.</summary>
/// <param name="Number">Ends the id of its text.</param>
/// <param name="Icon">The path of its picture.</param>
internal readonly record struct LoadingTip(int Number, string Icon)
{
    // these have their turn too, but leave the picture plain
    private static readonly int[] Quiet = [4, 5, 10];
    private static readonly int[] Friends = [1, 6, 7];
    private static readonly int[] Sharing = [3, 8, 9, 11];

    public string TextId => $"txt_loading_hint{Number}";

    /// <summary>The tip for this loading; often none, and never in the first run of the game.</summary>
    public static LoadingTip? Pick(RandomStream chance)
    {
        var isTournament =
            UserProfile.GetCurrentRunningSpecialTheme() is UserProfile.LevelFiveTheme or UserProfile.LevelTenTheme;
        if (FriendsPreferences.AppLaunchCount.Value <= 1 || !Consent.IsGrownUp || isTournament)
            return null;
        var hasSharedAll = SocialPreferences.IsEpisodeUnlockTwitterShare.Value
            && SocialPreferences.IsFairyRewardTwitterShare.Value
            && SocialPreferences.IsDailyRewardTwitterShare.Value;
        int[] tips =
        [
            .. Quiet,
            .. FriendsPreferences.IsFacebookLoginSucessfully.Value ? [] : Friends,
            .. hasSharedAll ? [] : Sharing,
        ];
        var tip = chance.Pick(tips);
        return Quiet.Contains(tip) ? null : new(tip, Friends.Contains(tip) ? "icons/friends" : "icons/share");
    }
}
