using System.Text.Json;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>A prize that the player has won, with the id by which it is claimed.</summary>
public sealed record AwardedPrizes(string AwardedPrizeId, PrizeDetails Prize)
{
    internal static AwardedPrizes Read(JsonElement prize) =>
        new(prize.Text("awardedPrizeId"), PrizeDetails.Read(prize));
}
