/*
 * Sets the size or position of a rectangle by a rule that one of the two factory methods builds
 * and adds as a component. OnShow applies the rule, and so does each later change of the view or
 * decision about the banner.
 */
using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Store.Adverts.Banners;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>Keeps a rectangle's size or place fitted to the picture's shape and to whether a banner is there.</summary>
public sealed class BannerAdPlaceMaker : Component
{
    private readonly Action<bool> _apply;
    private readonly double _delay;

    private BannerAdPlaceMaker(double delay, Action<bool> apply) => (_delay, _apply) = (delay, apply);

    /// <summary>
    /// Read anew at each use, so a changed offset counts from the next Apply on.
    /// </summary>
    private static Vector2 Extra => new(0, BannerAdController.Instance.UpdateInYAxis);

    /// <summary>
    /// Only the upright size with a banner gets Extra: (600, 100) with an offset of 50 becomes
    /// (600, 150).
    /// </summary>
    public static BannerAdPlaceMaker ForSize(
        UiRect rect, (Vector2 With, Vector2 Without) portrait, (Vector2 With, Vector2 Without) landscape) =>
        rect.Add(new BannerAdPlaceMaker(0, hasBanner => rect.Size = rect.Host.View.IsPortrait
            ? hasBanner ? portrait.With + Extra : portrait.Without
            : hasBanner ? landscape.With : landscape.Without));

    /// <summary>On a wide picture a banner moves nothing.</summary>
    public static BannerAdPlaceMaker PositionShift(
        UiRect rect, (Vector2 With, Vector2 Without) portrait, Vector2 landscape, bool isBottomPart = true,
        double delay = 0) =>
        rect.Add(new BannerAdPlaceMaker(delay, hasBanner => rect.Position = !rect.Host.View.IsPortrait ? landscape
            : hasBanner ? portrait.With + (isBottomPart ? Extra : default)
            : portrait.Without));

    protected override void OnShow()
    {
        Listen(BannerAdController.Instance.Decided, Follow);
        Listen(Host.View.Changed, Follow);
        Follow();
    }

    private void Follow()
    {
        if (_delay > 0)
            After(_delay, Apply);
        else
            Apply();
    }

    /// <summary>
    /// Reads the banner's state when it runs, not when the event came, so after a delay the latest
    /// state counts.
    /// </summary>
    private void Apply() => _apply(BannerAdController.Instance.IsBannerAdLoaded);
}
