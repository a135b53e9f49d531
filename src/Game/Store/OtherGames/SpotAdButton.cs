using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>
/// The bubble in the map's corner. It shows one other game's icon, which lights up, and leads to all of them.
/// </summary>
internal sealed class SpotAdButton : GatedButton
{
    private const double NameAfter = 1.05;
    private const double LitAfter = 1.3;

    private readonly UiImage _icon;
    private readonly UiImage _flag;
    private readonly UiText _name;

    public SpotAdButton(GameObject parent)
        : base(parent, "ui/round-plain", new(100, 106), NavigateToURL)
    {
        BlockTime = 1;
        _icon = new UiImage(Face) { Size = new(74), Position = new(0, 5) };
        var isYellow = RemoteConfig.Instance.SpotAdIconPopupColor.Equals("yellow", StringComparison.OrdinalIgnoreCase);
        _flag = new UiImage(Face, isYellow ? "ui/flag-yellow" : "ui/flag") { Size = new(110, 38), Scale = default };
        _flag.Place(At.Bottom, 0, 8).ScaleTo(1, 0.3).SetEase(Ease.OutBack).SetDelay(NameAfter);
        _flag.IsOn = LocaleManager.Instance.CurrentLocale == Locale.English; // the games have no other names
        var style = Ink.Plain with { Size = 24, Colour = isYellow ? Colour.Hex("#6E0404") : Colour.White };
        _name = new UiText(_flag, "", style) { Size = new(88, 28), LeastSize = 10, Position = new(0, 1) };
        SpotAdsManager.Instance.OnSpotAdsUpdate.Connect(this, ChangeSpotAds);
        ChangeSpotAds();
    }

    /// <summary>Draws the eye once: the bubble swells, then its name. The map does not ask for it.</summary>
    public IEnumerator<Wait> AnimateButton(bool isFromEnable)
    {
        yield return Wait.Seconds(isFromEnable ? 2 : 4);
        Face.ScaleTo(1.15f, 0.25).SetEase(Ease.InOutSine).SetLoops(2, back: true);
        yield return Wait.Seconds(0.3);
        Swell(_flag);
    }

    /// <summary>Draws the eye every nine seconds, with a shine. The map does not ask for it either.</summary>
    public IEnumerator<Wait> HightlightSpotAdButton()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            var shine = new Shine(this, 220, Shine.OfShop);
            Swell(_flag);
            yield return Wait.Seconds(2);
            shine.Destroy();
            yield return Wait.Seconds(6);
        }
    }

    private static void Swell(UiRect part) => part.Punch(new(0.2f), 0.5, swings: 2);

    private static void NavigateToURL() => StackManager.Instance.SpawnUIScreen<TryOtherGameScreen>();

    private void ChangeSpotAds()
    {
        if (SpotAdsManager.Instance.Displayed?.GameName is not { } game)
            return;
        var banners = CrossPromotionBannerManager.Instance;
        _name.Text = game;
        _icon.Sprite = banners.IconOf(game, "Disabled") ?? Host.Assets.Sprite("ui/gift");
        Cancel(nameof(LitAfter));
        After(LitAfter, () =>
        {
            _icon.Sprite = banners.IconOf(game, "Enabled") ?? _icon.Sprite;
            Swell(_icon);
        }, nameof(LitAfter));
    }
}
