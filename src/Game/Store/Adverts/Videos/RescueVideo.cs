/*
 * Offers a video in the rescue window and pays three moves for it. _askedIn ties the video to the
 * window it was started from: OnAdVideoCompleted asks that one to go on with the moves, and
 * LatePrize steps in where it doesn't. Only moves that went into the level count as a free rescue
 * and get a gift box.
 */
using Marrowbloom.Board.Boosters;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Rescue;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>The video that buys three more moves, until the player has gone on once in a level.</summary>
internal sealed class RescueVideo : Singleton<RescueVideo>
{
    private const int Moves = 3;

    // each offer has it once
    private RescueScreenNew? _askedIn;

    public Addition Button => new(IsOffered, column =>
        _ = new TextButton(column, ButtonLook.Blue, Texts.Get("txtMovesPlus", Moves), OnWatchButtonPress,
            RescueScreenNew.OtherWay)
        { Icon = "icons/video", Delay = 0 });

    private static RescueScreenNew? Offer => StackManager.Instance.Find<RescueScreenNew>();

    protected override void OnShow() => Listen(AdMobController.Instance.OnAdVideoCompleted, OnAdVideoCompleted);

    private bool IsOffered() => AdMobController.IsAdAvailable && Offer is { IsFirst: true } offer && offer != _askedIn;

    private void OnWatchButtonPress()
    {
        // Once the offer is decided a press does nothing, and doesn't mark the offer as used.
        if (Offer is not { IsDecided: false } offer)
            return;
        _askedIn = offer;
        if (Gateway.IsOnline)
            Admanager.Instance.ShowRewardedVideAdGeneric(RewardKey.Rescue);
        else
            offer.LeaveFor(RescueVideoError.ScreenName);
    }

    private void OnAdVideoCompleted(RewardKey key)
    {
        if (key != RewardKey.Rescue)
            return;
        UserProfile.UpdateTotalAdSeenInLevel();
        // they begin to fly when the box is open
        if (_askedIn?.GoOnForFree(Moves, delay: 1) != true)
        {
            // Also reached when no offer was noted, since a null answer is not true either.
            LatePrize.Pay((int)BoostPower.MovesPlus);
            return;
        }

        UserProfile.UpdateFreeRescueInLevel();
        StackManager.Instance.SpawnUIScreen<WatchVideoReward>(
            window => (window.Source, window.HoldsMoves) = (RewardKey.Rescue, true));
    }
}
