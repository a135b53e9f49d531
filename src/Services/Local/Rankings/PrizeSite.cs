/*
 * Answers the prize tournament's web requests from local tables, each inside one transaction. A
 * client registers for a token, trades it for a session, and sends that session with its further
 * requests. Answer checks the pass, then picks a handler by method and path; those for one match
 * go on to AnswerFor. PrizeMatches holds the rules on states, ranks and awards, while this class
 * turns its rows into JSON and keeps the players' names and passes.
 */
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Rankings;

/// <summary>
/// The prize tournament's service on this computer. It checks key and session, adds submissions up until the end, and
/// lets a prize be claimed once. All its prizes are powers and lives.
/// </summary>
public sealed class PrizeSite(LocalCloud cloud, string applicationKey) : LocalSite(NameOf(Site.Prizes))
{
    private static readonly Table Players = new("local_prize_players", new("Id", IsNumber: false));

    // whose a token or a session is, by its hash
    private static readonly Table Passes = new("local_prize_passes", new("Hash", IsNumber: false));

    private static readonly WebReply Nothing = new(204, []);
    private static readonly WebReply Unknown = Text("""{"message":"not found"}""", 404);
    private static readonly WebReply Denied = Text("""{"message":"not allowed"}""", 401);
    private static readonly WebReply Refused = Text("""{"message":"not possible now"}""", 400);

    private readonly PrizeMatches _matches = new(cloud);

    public override WebReply? Answer(SiteRequest request) => cloud.Transact(() =>
    {
        var (path, body) = (request.Path.Split('/'), Json.Read(request.Body));
        var key = request.Headers.GetValueOrDefault("X-Api-Key", "");
        // These two calls come before there is a session, so they are checked against the
        // application key. An empty key is denied even where the application key is empty too.
        if (request.Method == "POST" && path is ["v1", "players", "register" or "auth"])
            return key.Length == 0 || key != applicationKey ? Denied : path[2] == "auth" ? Authenticate(body)
                : Register();
        // From here on the same header carries the session key that Authenticate gave out, not the
        // application key. Key and session id are hashed together, so both must belong to the same
        // session.
        if (OwnerOf($"session {key} {request.Headers.GetValueOrDefault("Session-Id")}") is not { } player)
            return Denied;
        // A doubled or trailing slash leaves an empty piece in the path. Turning it away here
        // means that no handler gets an empty id.
        return path.Contains("") ? Unknown : (request.Method, path) switch
        {
            ("GET", ["v1", "tournaments"]) => List(request.Query["filterBy"] == "upcoming" ? "UPCOMING" : "OPEN"),
            ("GET", ["v1", "tournaments", var id]) =>
                _matches.Tournament(id) is { } row ? Reply(Describe(row)) : Unknown,
            ("POST", ["v1", "tournaments", var id, "enter"]) => _matches.Tournament(id) is not { } row ? Unknown
                : _matches.StateOf(row) == "OPEN" ? Reply(Ids(_matches.Enter(player, row))) : Refused,
            ("POST", ["v1", "prizes", "claim"]) => Claim(player, body),
            ("GET", ["v1", "prizes", var id]) =>
                Prizes.TextOf(StoredText.Whole(id)) == "" ? Unknown : Reply(Prize(StoredText.Whole(id))),
            ("GET", ["v1", "matches"]) => Unclaimed(player),
            (_, ["v1", "matches", var id, .. var rest]) =>
                _matches.Match(player, id) is { } match ? AnswerFor(match, request.Method, string.Join('/', rest), body)
                    : Unknown,
            ("PATCH", ["v1", "players"]) => Rename(player, body),
            _ => Unknown,
        };
    });

    private static WebReply Reply(JsonObject json) => Text(json.ToJsonString());

    /// <summary>
    /// 48 hex digits hold 192 random bits.
    /// </summary>
    private static string NewSecret() => RandomNumberGenerator.GetHexString(48);

    private static long Milliseconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;

    private static JsonObject Ids(Row match) =>
        new() { ["tournamentId"] = match.Text("Tournament"), ["matchId"] = match.Text("Id") };

    private static JsonObject Prize(int rank) => new()
    {
        ["prizeId"] = $"{rank}",
        ["title"] = $"#{rank}",
        ["description"] = Prizes.TextOf(rank),
        ["prizeInfoType"] = PrizeDetails.InGame,
    };

    /// <summary>
    /// Built anew for each use, because a JsonNode can have only one parent: a shared array would
    /// throw when added to a second reply.
    /// </summary>
    private static JsonArray Bundles() => new([.. PrizeMatches.Bands.Select(band => new JsonObject
    {
        ["prizeIds"] = new JsonArray($"{band.From}"),
        ["rankFrom"] = band.From,
        ["rankTo"] = band.To,
        ["title"] = $"#{band.From}",
    })]);

    private string? OwnerOf(string pass) => cloud.Tables.Load(Passes, new(Fingerprint.Of(pass)))?.Text("Player");

    /// <summary>
    /// Just the hash is stored, so a pass can't be read back from the table. The words "token" and
    /// "session" in front keep the two kinds apart, and one can't be used as the other.
    /// </summary>
    private void Issue(string pass, string player) =>
        cloud.Tables.Save(Passes, new Row { ["Hash"] = Fingerprint.Of(pass), ["Player"] = player });

    private WebReply Register()
    {
        var (player, token) = (cloud.Ids.Digits(16), NewSecret());
        Issue($"token {token}", player);
        return Reply(new() { ["playerToken"] = token, ["externalPlayerId"] = player });
    }

    /// <summary>
    /// Each call adds a new session and leaves the player's earlier ones in place. The name sent
    /// along is saved too, and Rename's own reply is dropped.
    /// </summary>
    private WebReply Authenticate(JsonElement body)
    {
        if (OwnerOf($"token {body.Text("playerToken")}") is not { } player)
            return Denied;
        var (key, id) = (NewSecret(), NewSecret());
        Issue($"session {key} {id}", player);
        Rename(player, body);
        return Reply(new() { ["sessionApiKey"] = key, ["sessionId"] = id });
    }

    private WebReply Rename(string player, JsonElement body)
    {
        cloud.Tables.Save(Players, new Row { ["Id"] = player, ["Name"] = body.Text("playerName") });
        return Reply(new() { ["playerName"] = body.Text("playerName") });
    }

    /// <summary>
    /// Describes one tournament at most, the first found in that state. Without one the reply is an
    /// empty 204, not an empty list.
    /// </summary>
    private WebReply List(string state) =>
        _matches.TournamentThatIs(state) is { } row ? Reply(new() { ["tournaments"] = new JsonArray(Describe(row)) })
            : Nothing;

    private JsonObject Describe(Row tournament) => new()
    {
        ["tournamentId"] = tournament.Text("Id"),
        ["canEnter"] = _matches.StateOf(tournament) == "OPEN",
        ["dateStart"] = Milliseconds(PrizeMatches.StartOf(tournament)),
        ["dateEnd"] = Milliseconds(PrizeMatches.EndOf(tournament)),
        ["tournamentState"] = _matches.StateOf(tournament),
        ["prizeBundles"] = Bundles(),
    };

    /// <summary>
    /// The order of the arms matters. Result and leaderboard can be read in any state, as prizes
    /// are looked up after the end; the third arm then stops everything else unless the tournament
    /// is open. "enter" and "attempts" change nothing and just repeat the ids.
    /// </summary>
    private WebReply AnswerFor(Row match, string method, string what, JsonElement body) => (method, what) switch
    {
        ("GET", "") => Result(match),
        ("GET", "leaderboard") => Leaderboard(match),
        _ when _matches.StateOf(_matches.TournamentOf(match)) != "OPEN" => Refused,
        ("POST", "enter" or "attempts") => Reply(Ids(match)),
        ("PUT", "score") => Submit(match, StoredText.WholeOr(body.Text("score"), -1)),
        _ => Unknown,
    };

    /// <summary>
    /// Points are added to the score and don't replace it: 30 on top of 120 makes 150. A score that
    /// can't be read arrives as -1 and is refused, while 0 is accepted.
    /// </summary>
    private WebReply Submit(Row match, int points)
    {
        if (points < 0)
            return Refused;
        _matches.Set(match, "Score", match.Int("Score").Plus(points));
        return Reply(new() { ["score"] = match.Int("Score") });
    }

    private WebReply Leaderboard(Row match)
    {
        var name = cloud.Tables.Load(Players, new(match.Text("Player")))?.Text("Name") ?? "";
        return Reply(new()
        {
            ["leaderboard"] = new JsonArray([.. _matches.Leaderboard(match, name).Select(entry => new JsonObject
            {
                ["playerName"] = entry.Name,
                ["avatarId"] = entry.AvatarId,
                ["score"] = entry.Score,
                ["rank"] = entry.Rank,
                ["isCurrentPlayer"] = entry.IsOwn,
            })]),
        });
    }

    // a match has one prize at most, which goes by the match's id
    private WebReply Result(Row match)
    {
        var result = Ids(match);
        // Without a result the reply has the ids alone. Once there is one, "awardedPrizes" is
        // present, and empty where nothing was won.
        if (_matches.AwardOf(match) is not { } rank)
            return Reply(result);
        // The rank is the first of its band, which is also the prize's id in Bundles. For 0 this
        // prize is built but left out below.
        var prize = Prize(rank);
        (prize["awardedPrizeId"], prize["prizeTitle"]) = (match.Text("Id"), $"#{rank}");
        prize["status"] = match.Int("Claimed") == 0 ? "UNCLAIMED" : "FULFILLED";
        result["awardedPrizes"] = rank > 0 ? new JsonArray(prize) : [];
        return Reply(result);
    }

    private WebReply Unclaimed(string player) => Reply(new()
    {
        ["matches"] = new JsonArray([.. _matches.MatchesOf(player).Where(_matches.IsUnclaimed).Select(match =>
        {
            var listed = Ids(match);
            (listed["prizeBundleClaimStatus"], listed["prizeBundles"]) = ("UNCLAIMED", Bundles());
            return listed;
        })]),
    });

    /// <summary>
    /// Handles each id by itself, so one that fails doesn't hold up the others.
    /// </summary>
    private WebReply Claim(string player, JsonElement body)
    {
        var (claimed, failed) = (new JsonArray(), new JsonArray());
        foreach (var id in body.Field("awardedPrizeIds").Items().Select(id => id.ToString()).Where(id => id.Length > 0))
        {
            // The id is looked up among the caller's own matches. Another player's match, one
            // without a prize and one already claimed all end up in the failed list.
            if (_matches.Match(player, id) is not { } match || !_matches.IsUnclaimed(match))
            {
                failed.Add((JsonNode)id);
                continue;
            }

            // Marked before the next id is looked up, so an id sent twice is claimed once and
            // fails the second time.
            _matches.Set(match, "Claimed", 1);
            claimed.Add((JsonNode)new JsonObject
            {
                ["matchId"] = id,
                ["prizeInfoType"] = PrizeDetails.InGame,
                ["status"] = "FULFILLED"
            });
        }

        return Reply(new() { ["externalPlayerId"] = player, ["failedAwardedPrizeIds"] = failed, ["prizes"] = claimed });
    }
}
