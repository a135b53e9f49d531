using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>
/// The requests of the prize tournament's service. Each answers with the JSON object of its reply; a bad status, an
/// empty body and broken JSON are errors. The session stays in here, and no error names it.
/// </summary>
public sealed class GameOnService
{
    /// <summary>The error of a list with nothing in it.</summary>
    public const string NoContent = "status 204";

    /// <summary>The error where the service has no such thing, or no longer.</summary>
    public const string NotFound = "status 404";

    private const string Denied = "status 401";

    private (string Key, string Id)? _session;
    private string _playerToken = "";

    /// <summary>Empty: this build takes no part.</summary>
    public static string ApplicationKey => Setting(IpAddressManager.IsLive ? "X_Api_Key_Live" : "X_Api_Key_Test", "");

    public bool HasSession => _session is not null;

    private static JsonObject PlayerAttributes => new() { ["country"] = Setting("CurrentCountry", "IN") };

    private static JsonObject PlayerAttributesMain => new() { ["playerAttributes"] = PlayerAttributes };

    private static (string, string) CountryStatus => ("playerAttributes", PlayerAttributes.ToJsonString());

    public static Answer<JsonElement> RegisterPlayer(string uniqueId) => Send(
        Verb.Post, Setting("RegisterPlayerURL", "v1/players/register"), [("X-Api-Key", ApplicationKey)],
        new() { ["advertisingId"] = uniqueId });

    /// <summary>Opens the session that all other requests need.</summary>
    public Answer<Done> Authinticate(string playerToken) => Send(
            Verb.Post, Setting("AuthinticatePlayerURL", "v1/players/auth"), [("X-Api-Key", ApplicationKey)], new()
            {
                ["playerToken"] = playerToken,
                ["playerName"] = Ranks.PublicName,
                ["deviceOSType"] = "android",
                ["appBuildType"] = IpAddressManager.IsLive ? "release" : "development",
            })
        .Check(reply => Needs(reply, "sessionApiKey", "sessionId"))
        .Do(reply =>
        {
            _session = (reply.Text("sessionApiKey"), reply.Text("sessionId"));
            _playerToken = playerToken;
        });

    public Answer<JsonElement> GetLiveTournaments() => List("live");

    public Answer<JsonElement> GetUpcomingTournaments() => List("upcoming");

    public Answer<JsonElement> GetSingleLiveTournamentsFromId(string tournamentId) =>
        Call(Verb.Get, ["tournaments", tournamentId], query: [CountryStatus])
            .Check(reply => Needs(reply, "tournamentId", "dateEnd", "tournamentState"));

    public Answer<JsonElement> GetSinglePrizeFromId(string prizeId) => Call(Verb.Get, ["prizes", prizeId]);

    public Answer<JsonElement> EnterTournament(string tournamentId) => Enter("tournaments", tournamentId);

    public Answer<JsonElement> EnterMatch(string matchId) => Enter("matches", matchId);

    /// <summary>Answers with the player's total in the match.</summary>
    public Answer<int> SubmitScore(string matchId, int score) =>
        Call(Verb.Put, ["matches", matchId, "score"], new() { ["score"] = score })
            .Check(reply => Needs(reply, "score")).Map(reply => Whole(reply, "score"));

    public Answer<JsonElement> AddMoreAttempts(string matchId, int attempts) =>
        Call(Verb.Post, ["matches", matchId, "attempts"], new() { ["addAttempts"] = attempts });

    public Answer<IReadOnlyList<RankEntry>> GetLeaderboardDetails(string matchId) =>
        Call(Verb.Get, ["matches", matchId, "leaderboard"], query: [("limit", "100")])
            .Map(reply => Traced("Leaderboard Json", reply)).Check(ReadLeaderboard);

    public Answer<JsonElement> GetMatchesByPrizesWon() =>
        Call(Verb.Get, ["matches"], query: [("filterBy", "unclaimed-prizes")]);

    /// <summary>The prizes that the player has won; none while there is no result.</summary>
    public Answer<IReadOnlyList<AwardedPrizes>?> GetSingleMatchDetail(string matchId) =>
        Call(Verb.Get, ["matches", matchId]).Map(reply => Traced("Get Single Match Details", reply))
            .Map<IReadOnlyList<AwardedPrizes>?>(reply =>
                reply.Field("awardedPrizes") is { ValueKind: JsonValueKind.Array } prizes
                    ? [.. prizes.Items().Select(AwardedPrizes.Read)]
                    : null);

    public Answer<JsonElement> ClaimPrice(IEnumerable<string> awardedPrizeIds) =>
        Call(Verb.Post, ["prizes", "claim"], new() { ["awardedPrizeIds"] = new JsonArray([.. awardedPrizeIds]) })
            .Check(reply => Needs(reply, "prizes"));

    public Answer<JsonElement> UpdatePlayerData() =>
        Call(Verb.Patch, ["players"], new() { ["playerName"] = Ranks.PublicName });

    /// <summary>A line for the log of a development build. It must hold no token and no key.</summary>
    internal static void Trace(string line)
    {
        if (Constants.DevelopmentBuild)
            GameHost.Current.Log($"AmazonGameOn :: {line}");
    }

    internal static int Whole(JsonElement element, string name) => StoredText.Whole(element.Text(name));

    /// <summary>A member that counts milliseconds since 1970; what is none lies long ago.</summary>
    internal static DateTime Moment(JsonElement element, string name) => DateTime.UnixEpoch.AddSeconds(
        long.TryParse(element.Text(name), CultureInfo.InvariantCulture, out var time)
            ? Math.Clamp(time / 1000, 0, uint.MaxValue) : 0);

    internal static IEnumerable<string> Ids(JsonElement element, string name) =>
        element.Field(name).Items().Where(id => id.ValueKind == JsonValueKind.String).Select(id => id.ToString());

    internal static Reply<JsonElement> Needs(JsonElement reply, params string[] members) =>
        members.FirstOrDefault(
            name => reply.Field(name).ValueKind is JsonValueKind.Undefined or JsonValueKind.Null) is { } missing
            ? Reply<JsonElement>.Failed($"the reply has no {missing}")
            : Reply<JsonElement>.Of(reply);

    private static JsonElement Traced(string what, JsonElement reply)
    {
        Trace($"{what} : {reply}");
        return reply;
    }

    private static string Setting(string name, string otherwise) => KeyManager.Instance.GetFieldValue(name, otherwise);

    private static Reply<IReadOnlyList<RankEntry>> ReadLeaderboard(JsonElement reply)
    {
        var list = reply.Field("leaderboard");
        if (list.ValueKind != JsonValueKind.Array || list.Items().Any(line => !Needs(line, "rank", "score").IsOk))
            return Reply<IReadOnlyList<RankEntry>>.Failed("the reply is no leaderboard");
        return Reply<IReadOnlyList<RankEntry>>.Of([.. list.Items().Take(100).Select(line => new RankEntry(
            line.Text("playerName"), Whole(line, "score"), Whole(line, "avatarId"),
            line.Text("isCurrentPlayer") == "true")
        {
            Rank = Math.Max(1, Whole(line, "rank")),
        })]);
    }

    private static Answer<JsonElement> Send(
        Verb verb, string path, (string, string)[] keys, JsonObject? body, (string, string)[]? query = null) =>
        Gateway.Web.Send(new(Site.Prizes, verb, path)
        {
            Query = query ?? [],
            Headers = [("Cache-Control", "no-cache"), ("Content-Type", "application/json"), .. keys],
            Body = body?.ToJsonString(),
        }).Check(reply => reply.IsSuccess && Json.Read(reply.Text) is var read && read.IsObject()
            ? Reply<JsonElement>.Of(read)
            : Reply<JsonElement>.Failed(reply.IsPage ? "a page has answered" : $"status {reply.Status}"));

    private Answer<JsonElement> List(string filter) =>
        Call(Verb.Get, ["tournaments"], query: [("limit", "1"), ("filterBy", filter), CountryStatus]);

    private Answer<JsonElement> Enter(string what, string id) =>
        Call(Verb.Post, [what, id, "enter"], PlayerAttributesMain)
            .Check(reply => Needs(reply, "tournamentId", "matchId"));

    private Answer<JsonElement> Call(
        Verb verb, string[] path, JsonObject? body = null, (string, string)[]? query = null)
    {
        // the port escapes each part of a path, but an id with a "/" would be two parts
        if (path.Any(part => part.Length == 0 || part.Contains('/')))
            return Answer.Error<JsonElement>("an id is no part of an address");
        var last = new Answer<JsonElement>();
        Ask().Watch(reply =>
        {
            // the game may run on for longer than the service keeps a session
            if (reply.Error == Denied)
                Authinticate(_playerToken).Next(_ => Ask()).Watch(last.Arrive);
            else
                last.Arrive(reply);
        });
        return last;

        Answer<JsonElement> Ask() => _session is not var (key, id)
            ? Answer.Error<JsonElement>("there is no session")
            : Send(verb, $"v1/{string.Join('/', path)}", [("X-Api-Key", key), ("Session-Id", id)], body, query);
    }
}
