using Marrowbloom.Board.Model;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Services.Local.HouseAdverts;

/// <summary>A tip and its scene, in which some pictures of the board come together and become another.</summary>
internal sealed record HouseTip(string TextId, string[] Before, string After)
{
    private const string Rainbow = "board/power-rainbow";
    private const string Rocket = "board/power-hrocket";
    private const string Bomb = "board/power-bomb";

    private static readonly string Moves = RewardPictures.Of(GameRewardType.MovesPlus);

    public static IReadOnlyList<HouseTip> All { get; } =
    [
        new("txt_loading_hint4", Pieces(1, MatchIndicator.NoOfMatchStripe), Rocket),
        new("txt_loading_hint2", ["board/piece-2", "board/piece-3", "board/piece-4"], Moves),
        new("txt_loading_hint5", [Rocket, Bomb], "ui/star-full"),
        new("txt_loading_hint10", Pieces(3, MatchIndicator.NoOfMatchBomb), Bomb),
        new("txt_tip_hammer", ["board/tool-hammer", "board/walnut-whole"], "board/walnut-half"),
        new("txt_tip_life", ["ui/star-full", "ui/heart-empty", "ui/star-full"], "ui/heart-full"),
        new("txt_tip_rainbows", [Rainbow, Rainbow], "ui/trophy"),
    ];

    private static string[] Pieces(int colour, int count) => [.. Enumerable.Repeat($"board/piece-{colour}", count)];
}
