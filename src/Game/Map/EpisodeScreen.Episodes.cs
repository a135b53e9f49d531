using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map.EpisodeEnd;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Map.SectionList;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Map;

// Ways across the whole map, and what happens at the end of an episode.
public sealed partial class EpisodeScreen
{
    /// <summary>Jumps to the first level of a section, under the loading picture.</summary>
    public void UpdateMapPosition(int section)
    {
        GameUIController.Instance.ShowLoading(2, fadesIn: true);
        After(0.5, () => JumpTo((section - 1) * EpisodeMap.EpisodeTotalLevels + 1));
    }

    public static void OnMapListButtonPressed()
    {
        if (!InputController.CanInput)
            return;
        InputController.DisableInputForDelay(0.5);
        StackManager.Instance.SpawnUIScreen<MapProgress>();
    }

    /// <summary>Starts the current level when a story has been told, without the booster screen.</summary>
    public void CallAfterStoryBoard() => After(0.6, () => LevelOpening.SpawnGameplay(UserProfile.CurrentLevel));

    /// <summary>Lets the player arrive anew.</summary>
    public void CallStatemanager() => Arrive(StackManager.Instance.EpisodeData);

    /// <summary>An episode's rewards are taken: the next one is celebrated, or promised.</summary>
    public void AfterUnlockRewardsCollected()
    {
        var stack = StackManager.Instance;
        MoveButtons(areAway: false);
        stack.EpisodeData = stack.EpisodeData with { UnlockEpisode = false };
        if (UserProfile.LastUnlokedLevel < UserProfile.TotalLevels)
        {
            stack.SpawnUIScreen<EpisodeUnlock>();
            return;
        }

        InputController.DisableInputForDelay(0.5);
        stack.SpawnUIScreen<ComingSoon>(window => window.DoCallStateManager = true);
    }

    /// <summary>The celebration is over: the frame travels into the new episode.</summary>
    public void AfterUnlockAnimation() => Arrive(new(
        UnlockLevel: true,
        CallBoostScreen: UserProfile.CurrentLevel == UserProfile.LastUnlokedLevel,
        ShowTreasureAnim: true));

    /// <summary>The chests have introduced themselves: after a rest the popups get their turn.</summary>
    public void AfterTreasureBoxAnimationComplete()
    {
        InputController.DisableInputForDelay(5);
        After(1, () => ScrollTo(UserProfile.LastUnlokedLevel, 1.5));
        After(4, () =>
        {
            StackManager.Instance.EpisodeData = StackManager.Instance.EpisodeData with { ShowTreasureAnim = false };
            MapPopups.Instance.CheckAllPopupsCondition();
        });
    }

    // a hidden map arrives when it shows
    private void Arrive(EpisodeLevelData data)
    {
        StackManager.Instance.EpisodeData = data;
        if (IsShown)
            Manager.Arrive(data);
    }
}
