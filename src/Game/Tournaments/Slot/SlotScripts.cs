using System.Text.Json;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot;

/// <summary>
/// The star tournament's list and claim by way of the maker's web server, for a cloud that allows no direct calls.
/// </summary>
public static class SlotScripts
{
    private static SlotPreferences Stored => SlotKind.Star.Stored;

    private static string API_URL => MakerScripts.Base + "marrowbloom/mw_api/";

    /// <summary>Sends the player's points and brings the rows of their slot.</summary>
    public static Answer<IReadOnlyList<Row>> ScoreList() => MakerScripts.Post(
            API_URL + "star_tournament_scorelist.php",
            ("uid", UserProfile.UniqueId),
            ("tournamentid", StoredText.Of(Stored.Id.Value)),
            ("slotno", StoredText.Of(Stored.SlotId.Value)),
            ("starttime", Stored.StartTime.Value),
            ("score", StoredText.Of(Stored.TotalScore.Value)),
            ("username", Ranks.PublicName))
        .Map<IReadOnlyList<Row>>(text => [.. Json.Read(text).Field("data").Items().Select(RowOf)]);

    /// <summary>Marks the prize as claimed; a refusal is an error.</summary>
    public static Answer<Done> Claim() => MakerScripts
        .Post(API_URL + "star_userclaim.php", ("uid", UserProfile.UniqueId),
            ("tournamentid", StoredText.Of(Stored.Id.Value)))
        .Check(text => Json.Read(text).Text("Message") == "true"
            ? Reply<Done>.Of(default)
            : Reply<Done>.Failed("the claim was refused"));

    private static Row RowOf(JsonElement player) => new(
        new[] { "Unique_Id", "Tournament_Id", "SlotNo", "Score", "UserName" }
            .Select(name => KeyValuePair.Create(name, (Value)player.Text(name))));
}
