/*
 * Offers a video to a player with no lives left and pays one life for it. A press notes the open
 * LifeScreen and asks for the video; OnAdVideoCompleted then adds the life and closes the lives
 * screen. Only if an EpisodeScreen is there does the heart's flight follow, and it ends with the
 * map's check for the boost screen.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Lives;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>
/// The video for a player without a life. The life is there as soon as it was watched; its flight only shows it.
/// </summary>
internal sealed class LifeVideo : Singleton<LifeVideo>
{
    // each lives screen offers it once
    private LifeScreen? _askedIn;

    public Addition Button => new(IsOffered, column =>
    {
        var button = new TextButton(column, ButtonLook.Blue, Texts.Get("txtWatch"), OnWatchButtonPress, new(430, 104))
        { Icon = "icons/video" };
        new CountedPicture(button.Face, "ui/heart-full", 66, "+1").Place(At.TopRight, -22, -14);
    });

    protected override void OnShow() => Listen(AdMobController.Instance.OnAdVideoCompleted, OnAdVideoCompleted);

    /// <summary>
    /// While no lives screen is open and none has been noted, both sides of the last comparison are
    /// null, so nothing is offered.
    /// </summary>
    private bool IsOffered() =>
        AdMobController.IsAdAvailable && Constants.IsAgeAbove13 && LifeController.Instance.LivesCount == 0
        && StackManager.Instance.Find<LifeScreen>() != _askedIn;

    private void OnWatchButtonPress()
    {
        // Noted before the network check, so a press without a network also uses up this screen's
        // offer.
        _askedIn = StackManager.Instance.Find<LifeScreen>();
        if (Connection.CheckOnline())
            Admanager.Instance.ShowRewardedVideAdGeneric(RewardKey.Life);
    }

    private void OnAdVideoCompleted(RewardKey key)
    {
        if (key != RewardKey.Life)
            return;
        var stack = StackManager.Instance;
        LifeController.Instance.AddLife(1, isNewCycle: false);
        UserProfile.UpdateTotalAdSeenInLevel();
        AdsData.UpdateAdViewData(AdResponse.Completed, AdPlacement.LifeScreen);
        stack.Find<LifeScreen>()?.Close();
        if (EpisodeScreen.Seen is { } map)
            Run(OnWatchVideoComplete(map));
    }

    private IEnumerator<Wait> OnWatchVideoComplete(EpisodeScreen map)
    {
        var gift = StackManager.Instance.SpawnUIScreen<WatchVideoReward>(window => window.Source = RewardKey.Life)!;
        yield return Wait.Seconds(0.9);
        Host.Sound.Play("LifeParticleSound_1");
        PrizeFlight.Start("ui/heart-full", gift.Mouth, () => map.LivesPlace, hover: 1.1, flight: 0.5);
        InputController.DisableInputForDelay(1.8);
        // The hover of 1.1 and the flight of 0.5 seconds, so that the second sound falls on the
        // landing. The input lock above outlasts it by 0.2.
        yield return Wait.Seconds(1.6);
        Host.Sound.Play("LifeParticleSound");
        yield return Wait.Seconds(0.8);
        map.CheckForBoostScreen();
    }
}
