using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;

namespace Marrowbloom.Game.Store.Adverts.Banners;

/// <summary>The first network's five banners: one for each corner, and a box that can stand anywhere.</summary>
public sealed class BannerSlots
{
    private const int Box = 5;

    // the number of a corner's slot and of its unit's setting is its index here and one
    private static readonly BannerPlace[] Corners =
        [BannerPlace.BottomLeft, BannerPlace.BottomRight, BannerPlace.TopLeft, BannerPlace.TopRight];

    private static readonly BannerPlace[] BoxPlaces =
        [BannerPlace.BottomLeft, BannerPlace.BottomRight, BannerPlace.Top, BannerPlace.Bottom, .. Corners];

    private readonly Dictionary<int, IDisposable> _shown = [];

    public BannerPlace BoxBannerPos { get; set; } = BannerPlace.BottomLeft;

    public void ShowCorner(BannerPlace corner) => Request(SlotOf(corner), corner);

    public void HideCorner(BannerPlace corner) => Hide(SlotOf(corner));

    public void HideCorners() => Array.ForEach(Corners, HideCorner);

    /// <summary>Shows the box at one of eight places; any other number keeps its place.</summary>
    public void ShowBoxBanner(int place)
    {
        if (place >= 0 && place < BoxPlaces.Length)
            BoxBannerPos = BoxPlaces[place];
        Request(Box, BoxBannerPos);
    }

    public void HideBoxBanner() => Hide(Box);

    private static int SlotOf(BannerPlace corner) => Array.IndexOf(Corners, corner) is >= 0 and var index
        ? index + 1
        : throw new ArgumentOutOfRangeException(nameof(corner));

    private void Request(int slot, BannerPlace place)
    {
        if (!AdmobAds.CanShowAds)
            return;
        Hide(slot);
        var unit = KeyManager.Instance.GetFieldValue($"bannerAdId{slot}", "banner");
        var size = slot == Box ? BannerSize.MediumRectangle : BannerSize.Banner;
        _shown[slot] = Gateway.Adverts(AdNetwork.First).Banner(place, size, unit);
    }

    private void Hide(int slot)
    {
        if (_shown.Remove(slot, out var banner))
            banner.Dispose();
    }
}
