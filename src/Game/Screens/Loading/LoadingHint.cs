using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>On the way into a level: Marlo tells something worth knowing, with a picture of it.</summary>
public sealed class LoadingHint : LoadingOverlay
{
    private const int BeginnersLevel = 10;
    private const double NewTextTime = 3;

    // beginners always see the last
    private static readonly Hint[] Hints =
    [
        new("txt_loading_hint5", "icons/reward-row-rocket", "icons/reward-bomb"),
        new("txt_short_groups", "board/piece-4", "icons/reward-rainbow") { Count = MatchIndicator.NoOfMatchRainbow },
        new("txt_loading_hint2", "icons/order-flower", "icons/reward-moves"),
        new("txt_short_hammer", "icons/reward-hammer"),
        new("txt_short_rainbows", "icons/reward-rainbow", "icons/reward-rainbow"),
        new("txt_beginner_moves", "icons/reward-moves", "icons/reward-row-rocket"),
        new("txt_beginner_again", "ui/star-full", "ui/star-full", "ui/star-full"),
        new("txt_loading_hint4", "board/piece-2", "icons/reward-bomb") { Count = MatchIndicator.NoOfMatchBomb },
    ];

    // what comes for the first time and has no lesson
    private static readonly Dictionary<int, Hint> NewThings = new()
    {
        [12] = new("txt_meet_walnut", "board/walnut-whole"),
        [17] = new("txt_meet_shuffle", "board/tool-shuffle"),
        [24] = new("txt_meet_wire", "board/piece-1", "board/wire", "board/piece-1"),
        [59] = new("txt_meet_gift", "icons/order-gift"),
        [99] = new("txt_meet_cloud", "blocks/cloud-3"),
        [229] = new("txt_meet_bag", "icons/order-candy-bag"),
        [299] = new("txt_meet_bundle", "board/worm", "creatures/worm-bundle"),
        [329] = new("txt_meet_frost", "kitchen/frozenmachine", "blocks/frozen-fruit"),
        [449] = new("txt_meet_mixer", "blocks/colour-generator-1"),
        [539] = new("txt_meet_area", "board/area", "board/power-bomb"),
        [774] = new("txt_meet_snow", "icons/order-snow-bowl"),
        [1104] = new("txt_meet_spider", "board/spider"),
        [1144] = new("txt_meet_bowl", "blocks/counter-block-dough") { Front = "blocks/counter-block-bowl", Count = 5 },
        [1184] = new("txt_meet_robot", "icons/order-robot"),
        [1250] = new("txt_meet_rock_candy", "blocks/rock-candy-5"),
        [1417] = new("txt_meet_box", "blocks/wooden-box-1"),
        [1580] = new("txt_meet_hoop", "board/walnut-hooped"),
        [1722] = new("txt_meet_wrapper", "blocks/wrapped-piece"),
        [1875] = new("txt_meet_moves_jar", "blocks/power-jar-front", "blocks/extra-moves-5"),
        [2078] = new("txt_meet_ice_walnut", "board/walnut-on-ice"),
        [2232] = new("txt_meet_stone_egg", "blocks/stone-egg-1"),
    };

    private readonly HashSet<string> _told = [];
    private bool _isNew;

    /// <summary>It tells of what comes for the first time in this level.</summary>
    internal static bool HasNews(int level) => NewThings.ContainsKey(level);

    protected override double TimeToRead => _isNew ? NewTextTime : 0;

    protected override void Build(UiRect root)
    {
        _ = new Scenery(root);
        if (LevelPlaces.Instance.LoadingHint.FirstShown() is { } other)
        {
            _isNew = false;
            other.Build(root);
            return;
        }

        var hint = Pick();
        _isNew = !Hints.Contains(hint) && _told.Add(hint.TextId);
        var (x, y) = Host.View.IsPortrait ? (0, 165) : (130, -20);
        if (Host.View.IsPortrait)
            new Marlo(root, "cheering", 270).Place(At.Middle, -90, -200);
        else
            new Marlo(root, "cheering", 300).Place(At.Middle, -320, -192);
        var bubble = new SpeechBubble(root, Tips.Text(hint.TextId), new(560, 200)).Place(At.Middle, x, y + 10);
        if (Host.View.IsPortrait)
            bubble.PointDown(190);
        else
            bubble.PointLeft(52);

        var gap = hint.Pictures.Length == 2 ? 260 : 170;
        for (var i = 0; i < hint.Pictures.Length; i++)
        {
            var picture = new CountedPicture(root, hint.Pictures[i], 140, i == 0 ? $"{hint.Count}" : "")
                .Place(At.Middle, x + (i - (hint.Pictures.Length - 1) / 2f) * gap, y + 205);
            if (hint.Front.Length > 0)
                new UiImage(picture, hint.Front) { Size = picture.Size }.SetSiblingIndex(0);
        }

        if (hint is { Count: not null, Pictures.Length: 2 })
            new UiImage(root, "ui/arrow") { Size = new(80) }.Place(At.Middle, x, y + 205);
    }

    private Hint Pick()
    {
        var level = UserProfile.CurrentLevel;
        if (level <= BeginnersLevel)
            return Hints[^1];
        return (UserProfile.IsMainMap ? NewThings.GetValueOrDefault(level) : null) ?? Host.Effects.Pick(Hints);
    }

    /// <param name="TextId">What Marlo says.</param>
    /// <param name="Pictures">What stands beside it.</param>
    private sealed record Hint(string TextId, params string[] Pictures)
    {
        /// <summary>The number on the first picture; where there are two, so many of it make the second.</summary>
        public int? Count { get; init; }

        /// <summary>A picture that covers the first in part.</summary>
        public string Front { get; init; } = "";
    }
}
