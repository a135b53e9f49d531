/*
 * Turns a watched video into a booster for the level it starts. A tap asks Admanager for the
 * video; OnAdVideoCompleted picks a power, leaves its number in _watchedVideoRewardID and starts
 * the level. Give, called when LevelPlaces raises Created, takes the number and queues the gift
 * box animation. A number still there after the start was tried was taken by no level, and
 * LatePrize pays it. So Created has to come before WatchVideo_StartGame returns: a level made
 * later finds 0.
 */
using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>
/// The video of the booster screens, offered until it was tapped once in a run. It starts the level, into which a
/// booster then flies from a gift box. The player's stock stays as it is.
/// </summary>
internal sealed class BoosterVideo : Singleton<BoosterVideo>
{
    private const int Rainbow = (int)BoostPower.Rainbow;

    /// <summary>
    /// Set when the video is asked for, not when it completes, so one that is broken off uses up
    /// the offer too.
    /// </summary>
    private bool _wasTapped;

    // the power that the level being made will get; 0: none
    private int _watchedVideoRewardID;

    public Addition Button => new(
        () => AdMobController.IsAdAvailable && !_wasTapped,
        row => Shown = new VideoButton(row, 104, "ui/gift", "", OnWatchVideoTap));

    /// <summary>The button that was built last, for the hint to point at.</summary>
    public VideoButton? Shown { get; private set; }

    protected override void OnShow()
    {
        Listen(StackManager.Instance.Opened, OfferHelp);
        Listen(AdMobController.Instance.OnAdVideoCompleted, OnAdVideoCompleted);
        Listen(LevelPlaces.Instance.Created, Give);
    }

    private static void OfferHelp(Window window)
    {
        if (window is not BoostScreen || !AdMobController.IsAdAvailable || AdPreferences.BoostVideoBtnHelp.IsSet)
            return;
        // Set before the delay, so another booster screen opened within 0.7 seconds can't bring a
        // second hint. It stays set even if the checks below then hold the hint back.
        AdPreferences.BoostVideoBtnHelp.Value = 1;
        window.After(0.7, () =>
        {
            var stack = StackManager.Instance;
            if (UserProfile.CurrentLevel > RemoteConfig.Instance.VideoAdsCapLevel && stack.PeekScreen() == window)
                stack.SpawnUIScreen<VideoButtonHelp>();
        });
    }

    private static IEnumerator<Wait> BoostWatchVideoRewardGiftBoxAnim(GamePlayUI display, GamePlay level, int power)
    {
        yield return Wait.Seconds(0.5);
        // Runs beside the prize and sets the least length of the whole: a placed power is down
        // after 0.5 + 0.7 + 1.25 = 2.45 seconds, but the level's gift lasts until 4.5.
        var rest = level.Run(Rest(4));
        var isMoves = power == (int)BoostPower.MovesPlus;
        var gift = StackManager.Instance.SpawnUIScreen<WatchVideoReward>(
            window => (window.Source, window.HoldsMoves) = (RewardKey.Booster, isMoves))!;
        yield return Wait.Seconds(0.7);
        var place = isMoves
            ? level.GiveMoves()
            : BoostVideoRewardPowerAnim(display, level, power, gift.Mouth);
        yield return Wait.For(place);
        yield return Wait.For(rest);

        static IEnumerator<Wait> Rest(double seconds)
        {
            yield return Wait.Seconds(seconds);
        }
    }

    private static IEnumerator<Wait> BoostVideoRewardPowerAnim(
        GamePlayUI display, GamePlay level, int power, Vector2 from)
    {
        // Picked once, so that the flight, the effect and the power all meet at the same cell.
        var cell = level.Host.Rules.Pick([.. level.Grid.PlainCells]);
        PrizeFlight.Start(PowerPictures.Of(power), from, () => display.PlaceOf(cell), hover: 0.65, flight: 0.6);
        // This wait and the next repeat the hover and flight given to PrizeFlight, which doesn't
        // report its landing. Change them together, or the power appears before or after its
        // picture arrives.
        yield return Wait.Seconds(0.65);
        level.Host.Sound.Play("Power_UpSide_Whoosh_Sound_1");
        yield return Wait.Seconds(0.6);
        level.View.BoosterPlaced(cell);
        level.GivePower(cell, power switch
        {
            Rainbow => PowerKind.Rainbow,
            (int)BoostPower.Bomb => PowerKind.Bomb,
            _ => PowerKind.HorizontalRocket,
        });
        level.View.BadgesChanged();
    }

    private void OnWatchVideoTap()
    {
        var help = StackManager.Instance.Find<VideoButtonHelp>();
        help?.Close();
        var wait = help is null ? 0 : help.CloseTime;
        // Covers the hint's closing and half a second more, so that a second tap can't ask for
        // another video meanwhile.
        InputController.DisableInputForDelay(wait + 0.5);
        After(wait, () =>
        {
            _wasTapped = true;
            Admanager.Instance.ShowRewardedVideAdGeneric(RewardKey.Booster);
        });
    }

    private void OnAdVideoCompleted(RewardKey key)
    {
        if (key != RewardKey.Booster)
            return;
        UserProfile.UpdateTotalAdSeenInLevel();
        UserProfile.UpdateFreePowersInLevel(1, alsoInEvents: false);
        AdsData.UpdateAdViewData(AdResponse.Completed, AdPlacement.BoostScreen);
        var screen = StackManager.Instance.Find<BoostScreen>();
        // Without a screen, or with an empty list of prizes, it is a rainbow.
        _watchedVideoRewardID = screen?.VideoPrizes is { Count: > 0 } prizes ? Host.Rules.Pick(prizes) : Rainbow;
        // the screen also stays open below a level, and can't start another from there
        if (LevelFlow.Running is null)
            screen?.WatchVideo_StartGame();
        if (_watchedVideoRewardID != 0)
            LatePrize.Pay(_watchedVideoRewardID);
        _watchedVideoRewardID = 0;
    }

    private void Give(LevelFlow flow)
    {
        var (level, power) = (flow.Level, _watchedVideoRewardID);
        if (power == 0)
            return;
        // Cleared before the gift is queued: the next level must not get it again, and
        // OnAdVideoCompleted must not pay it as a late prize.
        _watchedVideoRewardID = 0;
        var gifts = power == (int)BoostPower.MovesPlus ? level.GiftsOfMoves : level.Gifts;
        gifts.Enqueue(BoostWatchVideoRewardGiftBoxAnim(flow.Object.Get<GamePlayUI>()!, level, power));
    }
}
