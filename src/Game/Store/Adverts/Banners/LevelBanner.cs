/*
 * Settles shortly after waking whether the level gets a banner, then reacts to windows that open
 * and close over it. _hasBanner stays false until CheckForLoadBannerAd has run, so the window
 * listener ignores earlier events, and later ones too in a level without a banner. Room at the
 * display's foot is kept only after a yes.
 */
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Banners;

/// <summary>
/// Decides once whether a level has a banner, makes room for it, and keeps it off shop, loss and end bonus.
/// </summary>
internal sealed class LevelBanner : Component
{
    private const float BannerAdSize = 110;

    private bool _hasBanner;

    private static BannerAdController Banners => BannerAdController.Instance;

    private GamePlayUI Display => Object.Get<GamePlayUI>()!;

    protected override void OnWake() => After(0.2, CheckForLoadBannerAd);

    protected override void OnShow() => Listen(StackManager.Instance.OnScreenStatusUpdatedEvent, status =>
    {
        if (!_hasBanner || !Host.View.IsPortrait)
            return;
        // Closing LevelObjective brings the banner up and closing a shop brings it back; closing
        // LevelFail does not.
        if (status is { IsSpawned: true, Window: LevelFail or ICoinShop })
            Banners.IsShowBannerCalled = false;
        else if (status is { IsSpawned: false, Window: LevelObjective or ICoinShop })
            Banners.IsShowBannerCalled = true;
    });

    private void CheckForLoadBannerAd()
    {
        if (Display.Level is not { } level)
            return;
        _hasBanner = Banners.IsBannerAdLoaded = Banners.IsBannerAvaiable && !level.IsTaught;
        // Emitted for a no as well, after both flags are set.
        Banners.Decided.Emit();
        if (!_hasBanner)
            return;
        Display.KeepFootFree(BannerAdSize + Banners.UpdateInYAxis);
        Object.Add(new Watcher(() =>
        {
            if (level.AskedOnce)
                Banners.IsBannerAdLoaded = Banners.IsShowBannerCalled = false;
        }));
    }
}
