using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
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
    private const double LitAfter = 1.3;

    private readonly UiImage _icon;
    private readonly UiText _name;

    public SpotAdButton(GameObject parent)
        : base(parent, "ui/round-plain", new(116, 123), NavigateToURL)
    {
        BlockTime = 1;
        _icon = new UiImage(Face) { Size = new(86), Position = new(0, 5) };
        var isYellow = RemoteConfig.Instance.SpotAdIconPopupColor.Equals("yellow", StringComparison.OrdinalIgnoreCase);
        var flag = new UiImage(Face, isYellow ? "ui/button-orange" : "ui/flag") { Size = new(136, 36) };
        flag.Place(At.Bottom, 0, 10);
        var style = Ink.Plain with { Size = 26, Colour = isYellow ? Colour.Hex("#6E0404") : Colour.White };
        _name = new UiText(flag, "", style) { Size = new(104, 30), LeastSize = 12, Position = new(0, 1) };
        SpotAdsManager.Instance.OnSpotAdsUpdate.Connect(this, ChangeSpotAds);
        ChangeSpotAds();
    }

    private static void NavigateToURL() => StackManager.Instance.SpawnUIScreen(TryOtherGameScreen.ScreenName);

    private void ChangeSpotAds()
    {
        if (SpotAdsManager.Instance.Displayed?.GameName is not { } game)
            return;
        var banners = CrossPromotionBannerManager.Instance;

        // the games have their names in English only
        _name.Text = LocaleManager.Instance.CurrentLocale.LanguageLocale == "EN" ? game : Texts.Get("txtMoreGames");
        _icon.Sprite = banners.IconOf(game, "Disabled") ?? Host.Assets.Sprite("ui/gift");
        Cancel(nameof(LitAfter));
        After(LitAfter, () =>
        {
            _icon.Sprite = banners.IconOf(game, "Enabled") ?? _icon.Sprite;
            _icon.Punch(new(0.2f), 0.5, swings: 2);
        }, nameof(LitAfter));
    }
}
