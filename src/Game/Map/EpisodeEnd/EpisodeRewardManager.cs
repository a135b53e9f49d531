/*
 * Chooses a chest, shows it and follows its time while the window is open. OnOpening makes the
 * first choice; OnShown and a tap on another chest lead to CheckTimer, which rebuilds the view,
 * starts the pets' dance and sets a timer for the chosen chest's end. When that fires, Finish
 * stores the chest's hours and calls CheckTimer again. The stored hours decide in
 * EpisodeCompleteReward which chest is due on completion.
 */
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Map.EpisodeEnd;

/// <summary>
/// Shows the chests that wait at the end of the episode, what is in them and how long each can be had. It pays nothing.
/// </summary>
public sealed partial class EpisodeRewardManager : Window, INamedWindow
{
    // the main map is one long episode
    private const int Episode = 1;

    public static string ScreenName => "EpisodeRewardManager";

    public EpisodeCompleteReward? RewardsDetails { get; set; } = EpisodeCompleteReward.Packaged;

    /// <summary>The chosen chest.</summary>
    public RewardTimerDetails? RewardDataToDisplay { get; private set; }

    private IReadOnlyList<RewardTimerDetails> Chests => RewardsDetails?.GetRewardsForEpisode(Episode) ?? [];

    public void StartCatRabbitRewardPointing()
    {
        _rabbit.Play("Rabbit_Reward_Pointing", "rabbit_pointing");
        _cat.Play("Cat_Reward_Pointing", "cat_pointing");
    }

    /// <summary>
    /// The wooden chest has 0 hours, so Left is zero for it and only the fallback can pick it:
    /// after 80 hours silver is chosen, after 120 wood.
    /// </summary>
    protected override void OnOpening() => RewardDataToDisplay =
        Chests.FirstOrDefault(chest => Left(chest) > TimeSpan.Zero)
        ?? Chests.FirstOrDefault(chest => chest.RewardType == TreasureType.Wood);

    protected override void OnShown()
    {
        Listen(Host.Resumed, () => After(0.5, CheckTimer));
        CheckTimer();
    }

    protected internal override void FollowUp()
    {
        if (StackManager.Instance.EpisodeData.ShowTreasureAnim)
            StackManager.Instance.Find<EpisodeScreen>()?.AfterTreasureBoxAnimationComplete();
    }

    private static TimeSpan Left(RewardTimerDetails chest) =>
        chest.Hours > 0 ? EpisodeCompleteReward.GetRemainingTimeForEpisode(Episode, chest.Hours) : TimeSpan.Zero;

    private static bool HasRunOut(RewardTimerDetails chest) =>
        chest is { Hours: > 0, RewardType: not TreasureType.Wood } && Left(chest) == TimeSpan.Zero;

    private void CheckTimer()
    {
        // Drops the dance and the end timer of the last run, which share this name, so that Finish
        // does not fire for a chest no longer chosen.
        Cancel(nameof(CheckTimer));
        if (RewardDataToDisplay is not { } chosen)
            return;
        Rebuild();
        After(0.15, () => StartHappJumpForRabbitAndCat(chosen.RewardType), nameof(CheckTimer));
        // The extra 0.05 seconds put Finish just past the end, when Left is zero and CheckTimer
        // sets no further end timer.
        if (Left(chosen) is { Ticks: > 0 } left)
            After(left.TotalSeconds + 0.05, () => Finish(chosen), nameof(CheckTimer));
    }

    private void Finish(RewardTimerDetails chest)
    {
        var finished = EpisodePreferences.FinishedHours(Episode);
        // The larger value stays, so a shorter chest does not take back a longer one: 120 remains
        // 120 when 72 finishes.
        finished.Value = Math.Max(finished.Value, chest.Hours);
        CheckTimer();
    }

    private void OnTreasureContainerTap(RewardTimerDetails chest)
    {
        // A second tap on the chosen chest would otherwise restart the dance and hold input for
        // another 1.5 seconds.
        if (chest == RewardDataToDisplay)
            return;
        RewardDataToDisplay = chest;
        InputController.DisableInputForDelay(1.5);
        Host.Sound.Play("popupSound");
        CheckTimer();
    }

    private void StartHappJumpForRabbitAndCat(TreasureType chest)
    {
        var (rabbit, rabbitSound, cat, catSound) = chest switch
        {
            TreasureType.Gold => ("Rabbit_Dance_Pose", "rabbit_dance", "Cat_Dance", "cat_happyVoice"),
            TreasureType.Silver => ("Rabbit_Excited_Jump", "rabbit_excitedJump", "Cat_Excited_Jump", "cat_happySound"),
            _ => ("Rabbit_Happy_Jump", "rabbit_happyJump", "Cat_Reward_Normal_Happy", "cat_happyNormal"),
        };
        _rabbit.Play(rabbit, rabbitSound);
        _cat.Play(cat, catSound);
        if (chest != TreasureType.Wood)
            return;
        Clap();
        After(0.2, Clap);

        void Clap() => Host.Sound.Play("rabbit_legsClapping");
    }
}
