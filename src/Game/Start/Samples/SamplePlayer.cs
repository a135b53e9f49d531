using Marrowbloom.Game.App;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Store.Adverts;
using Marrowbloom.Game.Store.Daily;

namespace Marrowbloom.Game.Start.Samples;

/// <summary>Makes players who have come a long way, for the workbench and the tests.</summary>
public static class SamplePlayer
{
    /// <summary>Stores an answer to the question that a new player is asked; the usual one is a grown-up's.</summary>
    public static void TellAge(int years = 30) =>
        (AppPreferences.UserAge.Value, AppPreferences.PersionalizeEnabled.Value) = (years, true);

    /// <summary>Lets the player of the running game have won all levels before this one.</summary>
    internal static void Reach(int level)
    {
        for (var won = 1; won < level; won++)
        {
            var record = new LevelData { LevelNo = won, LevelStar = 1 + won * 7 % 3, LevelScore = 9000 };
            UserProfile.UpdateLevelData(record, save: false);
        }

        UserProfile.CreatenodeWithDefaultValue(level);
        UserProfile.LastUnlokedLevel = UserProfile.CurrentLevel = level;
        PowerUnlocks.UpdatePanelPowers();
        KeepUndisturbed();
    }

    /// <summary>Neither a daily box nor the hint at the booster video will open by itself.</summary>
    internal static void KeepUndisturbed()
    {
        DailyRewardManager.Instance.DailyRewardCollected();
        DailyRewardManager.LastYear.Value = DailyRewardManager.Never;
        AdPreferences.BoostVideoBtnHelp.Value = 2;
    }
}
