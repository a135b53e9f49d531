using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>On the way into a level: Marlo tells something worth knowing, with a picture of it.</summary>
public sealed class LoadingHint : LoadingOverlay
{
    private const int BeginnersLevel = 10;

    // so many pieces make a power, or two powers go off together; the first is for beginners
    private static readonly (string TextId, string Left, string Count, string Right)[] Hints =
    [
        ("txt_loading_hint4", "board/piece-1", "5", "icons/reward-row-rocket"),
        ("txt_loading_hint4", "board/piece-2", "7", "icons/reward-bomb"),
        ("txt_loading_hint4", "board/piece-3", "9", "icons/reward-rainbow"),
        ("txt_loading_hint5", "icons/reward-row-rocket", "", "icons/reward-bomb"),
        ("txt_loading_hint5", "icons/reward-rainbow", "", "icons/reward-column-rocket"),
        ("txt_loading_hint5", "icons/reward-bomb", "", "icons/reward-bomb"),
        ("txt_loading_hint10", "board/piece-4", "9", "icons/reward-rainbow"),
        ("txt_loading_hint2", "icons/order-flower", "", "icons/reward-moves"),
    ];

    protected override void Build(UiRect root)
    {
        _ = new Scenery(root, "scenes/menu");
        if (LevelPlaces.Instance.LoadingHint.FirstShown() is { } other)
        {
            other.Build(root);
            return;
        }

        var isBeginner = UserProfile.CurrentLevel <= BeginnersLevel;
        var (textId, left, count, right) = isBeginner ? Hints[0] : Host.Effects.Pick(Hints);
        var (x, y) = Host.View.IsPortrait ? (0, 165) : (130, -20);
        if (Host.View.IsPortrait)
            new Marlo(root, "cheering", 270).Place(At.Middle, -90, -200);
        else
            new Marlo(root, "cheering", 300).Place(At.Middle, -320, -150);
        var bubble = new SpeechBubble(root, Texts.Get(textId), new(560, 200)).Place(At.Middle, x, y + 10);
        if (Host.View.IsPortrait)
            bubble.PointDown(190);
        else
            bubble.PointLeft(76);
        new CountedPicture(root, left, 130, count).Place(At.Middle, x - 130, y + 205);
        if (count.Length > 0)
            new UiImage(root, "ui/arrow") { Size = new(80) }.Place(At.Middle, x, y + 205);
        new CountedPicture(root, right, 150).Place(At.Middle, x + 130, y + 205);
    }
}
