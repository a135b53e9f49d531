using System.Text.Json;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>A prize as the service describes it.</summary>
/// <param name="Title">From outside: shown as plain text only.</param>
/// <param name="Description">Of a prize within the game, its rewards.</param>
/// <param name="PrizeInfoType">Anything but <see cref="InGame"/> is a thing in the real world.</param>
/// <param name="ImageUrl">Where such a thing's picture is.</param>
public sealed record PrizeDetails(string Title, string Description, string PrizeInfoType, string ImageUrl)
{
    public const string InGame = "VENDOR";

    public bool IsRealWorld => PrizeInfoType != InGame;

    public IReadOnlyList<RewardDetails> Rewards => IsRealWorld ? [] : Prizes.Read(Description);

    public Sprite? Picture { get; init; }

    internal static PrizeDetails Read(JsonElement prize) => new(
        prize.Text("title", prize.Text("prizeTitle")), prize.Text("description"), prize.Text("prizeInfoType"),
        prize.Text("imageUrl"));
}
