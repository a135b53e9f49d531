using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Input;

namespace Marrowbloom.Game.Store.Adverts.Banners;

/// <summary>
/// Whether a level keeps room for a banner. No network reports one as available, so in play none does; the rest stands
/// ready for one that would.
/// </summary>
public sealed class BannerAdController : Singleton<BannerAdController>
{
    /// <summary>What layouts add for a banner that is higher than usual.</summary>
    public float UpdateInYAxis { get; set; }

    public bool IsBannerAdforDevice { get; set; } = true;

    public bool IsBannerAvaiable { get; set; }

    public bool IsRequestForLoad { get; private set; }

    /// <summary>Whether the level wants its banner seen now.</summary>
    public bool IsShowBannerCalled { get; set; }

    public bool IsBannerAdLoaded { get; set; }

    /// <summary>A level has decided: see <see cref="IsBannerAdLoaded"/>.</summary>
    public Signal Decided { get; } = new();

    /// <summary>The diagonal of the screen in inches.</summary>
    public float DisplayScreenInch => new Vector2(Host.Device.Width, Host.Device.Height).Length() / Host.Device.Dpi;

    /// <summary>A banner's height in pixels, on a screen of this density and height.</summary>
    public static int CalculateBannerHeight(float dpi, int height)
    {
        var scale = (int)MathF.Round(dpi / 160);
        return scale * (height <= 400 * scale ? 32 : height > 720 * scale ? 90 : 50);
    }

    /// <summary>The result of a level asks for the next level's banner.</summary>
    public void RequestIfWanted() =>
        IsRequestForLoad |= RemoteConfig.Instance.BannerAdsEnable && IsBannerAdforDevice && !IsBannerAvaiable;

    public void BannerAdLoadedEvent() => (IsRequestForLoad, IsBannerAvaiable) = (false, true);

    /// <summary>
    /// Holds the picture upright, for a network whose banners can't turn. The game never asks for it.
    /// </summary>
    public void EnableAdMob()
    {
        if (!Host.View.IsPortrait)
        {
            InputController.DisableInputForDelay(5);
            GameUIController.Instance.ShowLoading(5);
        }

        Host.View.LockTo(Orientation.Portrait);
    }
}
