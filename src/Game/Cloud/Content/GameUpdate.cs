using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Cloud.Content;

/// <summary>Tells of a newer version, and thanks the player who has fetched it.</summary>
public static class GameUpdate
{
    /// <param name="retrievedVersion">The newest version for this platform.</param>
    public static void CheckForGameUpdate(string retrievedVersion)
    {
        if (retrievedVersion.Length == 0)
            return;
        if (IsNewer(retrievedVersion, UserProfile.AppVersion))
        {
            UserProfile.DoShowUpdateScreen = true;
        }
        else if (ProfilePreferences.UpdateClaimVersion.IsSet)
        {
            ProfilePreferences.UpdateClaimVersion.Delete();
            UserProfile.UpdateCollectedRewards(GameRewardType.Coin, RemoteConfig.Instance.GameUpdateCoin);
            GameHost.Current.Files.SaveTogether();
        }
    }

    /// <summary>Compares part by part; one that is missing or no number counts as 0.</summary>
    public static bool IsNewer(string version, string than)
    {
        var (one, other) = (version.Split('.'), than.Split('.'));
        return Enumerable.Range(0, Math.Max(one.Length, other.Length))
            .Select(i => Part(one, i).CompareTo(Part(other, i))).FirstOrDefault(order => order != 0) > 0;

        static int Part(string[] parts, int index) => index < parts.Length ? StoredText.Whole(parts[index]) : 0;
    }
}
