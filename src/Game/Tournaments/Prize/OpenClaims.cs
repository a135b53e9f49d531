using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>The prizes that this device has claimed without getting a reply, with what they hold.</summary>
internal static class OpenClaims
{
    // a line for each: its id and its rewards, both escaped, with a blank between them
    private static readonly OwnPreference<string> Stored = new("GameOnOpenClaims", "");

    public static IEnumerable<AwardedPrizes> All =>
        from line in Stored.Value.Split('\n', StringSplitOptions.RemoveEmptyEntries)
        let texts = Array.ConvertAll(line.Split(' '), Uri.UnescapeDataString)
        select new AwardedPrizes(texts[0], new("", texts.ElementAtOrDefault(1) ?? "", PrizeDetails.InGame, ""));

    public static void Add(IEnumerable<AwardedPrizes> prizes) => Store(All.UnionBy(prizes, won => won.AwardedPrizeId));

    public static void Remove(IEnumerable<string> ids) => Store(All.ExceptBy(ids, won => won.AwardedPrizeId));

    private static void Store(IEnumerable<AwardedPrizes> prizes) =>
        Stored.Value = string.Join('\n', prizes.Select(LineOf));

    private static string LineOf(AwardedPrizes won) =>
        $"{Uri.EscapeDataString(won.AwardedPrizeId)} "
        + Uri.EscapeDataString(won.Prize.IsRealWorld ? "" : won.Prize.Description);
}
