using System.Xml.Linq;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Store.Goods;

/// <summary>One line of what a pack holds.</summary>
/// <param name="RewardType">"coins", "power-1" to "power-8", or "power-20" for hours of endless lives.</param>
/// <param name="RewardValue">How many.</param>
public readonly record struct PurchaseRewards(string RewardType, int RewardValue)
{
    public const string Coins = "coins";
    public const string Lives = "power-20";

    public bool IsCoins => RewardType == Coins;

    public bool IsLives => RewardType == Lives;

    /// <summary>The booster that it gives, or none.</summary>
    public int? PowerId =>
        RewardType is [.., >= '1' and <= '8' and var digit] && RewardType[..^1] == "power-" ? digit - '0' : null;

    public static PurchaseRewards Power(int id, int count) => new($"power-{StoredText.Of(id)}", count);

    /// <summary>The lines below an element of the catalogue.</summary>
    public static IReadOnlyList<PurchaseRewards> Read(XElement pack) =>
        [.. pack.Elements("reward").Select(line => new PurchaseRewards(line.Text("rewardtype"), line.Whole("reward")))];

    public XElement ToXml() =>
        new("reward", new XAttribute("rewardtype", RewardType), new XAttribute("reward", RewardValue));

    /// <summary>Gives it to the player. A type that the game doesn't know gives nothing.</summary>
    public void Give()
    {
        if (IsCoins)
            UserProfile.AddCoins(RewardValue, shouldUpdateAWS: false, CoinType.Purchased);
        else if (IsLives)
            LifeController.Instance.StartInfiniteTimer(RewardValue * 3600.0);
        else if (PowerId is { } id)
            UserProfile.AddPowers(id, RewardValue);
    }
}
