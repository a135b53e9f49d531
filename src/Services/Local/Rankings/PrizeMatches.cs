/*
 * Keeps the prize tournaments' schedule and the players' matches in local tables, and works out
 * states, ranks and awards from them and the cloud's clock. Enter makes a match, Set changes it,
 * and Leaderboard ranks its score among rivals drawn once for that match. No award is stored:
 * AwardOf ranks anew at each call, so the score must not change after the end.
 */
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Rankings;

/// <summary>
/// The prize tournaments of the calendar, and each player's match in them. Calls are made on the worker.
/// </summary>
internal sealed class PrizeMatches(LocalCloud cloud)
{
    /// <summary>
    /// The calendar writes a row on the day a tournament is announced, "Announced" days before its start.
    /// </summary>
    public static readonly Table Schedule = new("local_prize_tournaments", new("Id", IsNumber: false));

    /// <summary>
    /// AwardOf takes the first band whose To reaches the rank, so these must stay in rising order.
    /// </summary>
    public static readonly (int From, int To)[] Bands = [(1, 1), (2, 2), (3, 3), (4, Ranks.LastWithPrize)];

    private static readonly Table Matches =
        new("local_prize_matches", new("Player", IsNumber: false), new("Id", IsNumber: false));
    private static readonly TimeSpan TimeToAward = TimeSpan.FromSeconds(60);

    /// <summary>
    /// StartDate is the day of the announcement: with Announced at 3, play starts three days after
    /// it.
    /// </summary>
    public static DateTime StartOf(Row tournament) =>
        Date(tournament, "StartDate").AddDays(tournament.Int("Announced"));

    public static DateTime EndOf(Row tournament) => Date(tournament, "EndDate");

    public string StateOf(Row tournament) =>
        cloud.Now < StartOf(tournament) ? "UPCOMING" : cloud.Now < EndOf(tournament) ? "OPEN" : "COMPLETED";

    public Row? Tournament(string id) => cloud.Tables.Load(Schedule, new(id));

    public Row? TournamentThatIs(string state) => cloud.Tables.ScanAll(Schedule).Find(row => StateOf(row) == state);

    public Row TournamentOf(Row match) => Tournament(match.Text("Tournament"))!;

    /// <summary>Nobody reaches another player's match.</summary>
    public Row? Match(string player, string id) => cloud.Tables.Load(Matches, new(player, id));

    public List<Row> MatchesOf(string player) => cloud.Tables.QueryAll(new(Matches, player));

    public Row Enter(string player, Row tournament)
    {
        // Tournament and player make up the id, so entering twice names the same match. The row is
        // read back below, and the caller gets what the table holds.
        var id = $"{tournament.Text("Id")}-{player}";
        cloud.Tables.Insert(Matches, new Row
        {
            ["Player"] = player,
            ["Id"] = id,
            ["Tournament"] = tournament["Id"],
            ["Entered"] = StoredText.Of(cloud.Now),
        });
        return Match(player, id)!;
    }

    public void Set(Row match, string name, int value)
    {
        // The caller's row changes along with the table, and PrizeSite replies with the new score
        // from it.
        match[name] = value;
        cloud.Tables.Save(Matches, match);
    }

    public IReadOnlyList<RankEntry> Leaderboard(Row match, string playerName)
    {
        var tournament = TournamentOf(match);
        // The match id is the key of the stored rivals and the seed of their draw, which runs just
        // at the first call.
        var rivals = DrawnRivals.Of(cloud, match.Text("Id"), () => Rival.Draw(
            cloud.Residents, Rival.OfPrizeMatch, match.Text("Id"), StartOf(tournament), Date(match, "Entered"),
            EndOf(tournament)));
        return Ranks.Of(rivals.Select(
            rival => new RankEntry(rival.Resident.Name, rival.ScoreAt(cloud.Now), rival.Resident.AvatarId))
            .Prepend(new(playerName, match.Int("Score"), IsOwn: true)));
    }

    /// <summary>The first rank of the band whose prize the player has won; 0: no prize; none: no result yet.</summary>
    public int? AwardOf(Row match)
    {
        // For a minute after the end, a tournament is COMPLETED but has no result yet.
        if (cloud.Now < EndOf(TournamentOf(match)) + TimeToAward)
            return null;
        var rank = Leaderboard(match, "").Own()!.Rank;
        // Rank 2 gives 2. A rank beyond the last band finds nothing, and the default pair gives 0.
        return match.Int("Score") == 0 ? 0 : Array.Find(Bands, band => rank <= band.To).From;
    }

    /// <summary>
    /// Comparing null with 0 is false, so a match without a result is not unclaimed either.
    /// </summary>
    public bool IsUnclaimed(Row match) => match.Int("Claimed") == 0 && AwardOf(match) > 0;

    private static DateTime Date(Row row, string name) => StoredText.Date(row.Text(name)) ?? DateTime.UnixEpoch;
}
