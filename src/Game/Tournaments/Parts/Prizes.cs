using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>Prizes as tournaments write them: "1_3,20_6" is three of power 1 and six hours of lives.</summary>
public static class Prizes
{
    private const int HoursOfLives = 20;

    private static readonly string[] Table = ["1_3,7_3,8_3,20_6", "1_2,7_2,8_2,20_3", "1_1,7_1,8_1,20_2", "8_1,20_1"];

    public static string TextOf(int rank) =>
        rank is < 1 or > Ranks.LastWithPrize ? "" : Table[Math.Min(rank, Table.Length) - 1];

    public static IReadOnlyList<RewardDetails> Of(int rank) => Read(TextOf(rank));

    /// <summary>What is no power, such as 99 for "nothing", and what can't be read is left out.</summary>
    public static IReadOnlyList<RewardDetails> Read(string text) =>
    [
        .. from item in text.Split(',')
           let numbers = Array.ConvertAll(item.Split('_'), StoredText.Whole)
           where numbers is [HoursOfLives or (>= 1 and <= (int)GameRewardType.Bomb), > 0]
           select new RewardDetails(
               numbers[0] == HoursOfLives ? GameRewardType.InfiniteLife : (GameRewardType)numbers[0], numbers[1]),
    ];
}
