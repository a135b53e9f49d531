using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Avatar;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>The one rule of all rankings.</summary>
public static class Ranks
{
    public const int LastWithMedal = 3;
    public const int LastWithPrize = 10;

    private static readonly string[] Metals = ["gold", "silver", "bronze"];

    /// <summary>What others call the player: "You" would tell them nothing.</summary>
    public static string PublicName => IsNameless && UserProfile.GetShortUniqueId() is { Length: > 0 } id
        ? id : UserProfile.GetUserName();

    private static bool IsNameless => UserProfile.GetUserName() is var name
        && (name == Texts.Get("txtYou") || name == UserProfile.GetShortUniqueId());

    /// <summary>
    /// Highest first. Equal scores keep their order and share a rank: 100, 90, 90, 80 are 1, 2, 2, 4.
    /// </summary>
    public static IReadOnlyList<RankEntry> Of(IEnumerable<RankEntry> entries)
    {
        var ranked = new List<RankEntry>();
        foreach (var entry in entries.OrderByDescending(entry => entry.Score))
        {
            var isTied = ranked.Count > 0 && ranked[^1].Score == entry.Score;
            ranked.Add(entry with { Rank = isTied ? ranked[^1].Rank : ranked.Count + 1 });
        }

        return ranked;
    }

    /// <summary>The same rule for a score that is no entry yet.</summary>
    public static int RankOf(int score, IReadOnlyList<RankEntry> others)
    {
        var rank = 1;
        for (var i = 0; i < others.Count; i++)
            rank += others[i].Score > score ? 1 : 0;
        return rank;
    }

    public static RankEntry? Own(this IEnumerable<RankEntry> entries) => entries.FirstOrDefault(entry => entry.IsOwn);

    /// <summary>"gold", "silver" or "bronze"; none from the fourth place on.</summary>
    public static string? MetalOf(int rank) => Metals.ElementAtOrDefault(rank - 1);

    /// <summary>The picture of a rank's prize, if it wins one.</summary>
    public static string? BoxOf(int rank) => MetalOf(rank) is { } metal ? $"icons/gift-{metal}-closed"
        : rank <= LastWithPrize ? "icons/level-gift-closed" : null;

    /// <summary>Lets a player who is about to stand in a list under a mere number choose a name.</summary>
    public static void AskForName()
    {
        if (IsNameless)
            MapPopups.Instance.AddDetailsInPopupList(new(SelectAvatar.ScreenName, PopupPriority.RuntimeCondition));
    }
}
