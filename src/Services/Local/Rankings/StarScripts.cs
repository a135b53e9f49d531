/*
 * Answers two script addresses by their file name, whatever the folder, and gives null for others.
 * Both change a star entry through Write, and the score list then reads the entry's slot.
 */
using System.Collections.Specialized;
using System.Text.Json.Nodes;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Rankings;

/// <summary>The maker's scripts for the star tournament. They work on its entries, and never make one.</summary>
internal sealed class StarScripts(LocalCloud cloud) : LocalSite(NameOf(Site.Maker))
{
    private static readonly string[] Listed = ["Unique_Id", "Tournament_Id", "SlotNo", "Score", "UserName"];

    public override WebReply? Answer(SiteRequest request) => Path.GetFileName(request.Path) switch
    {
        "star_tournament_scorelist.php" => Say("data", ScoreList(request.Form)),
        "star_userclaim.php" =>
            Say("Message", Write(request.Form, Test.AtLeast("SlotNo", 0), Change.Set("isClaim", 1))),
        _ => null,
    };

    private static WebReply Say(string name, JsonNode value) => Text(new JsonObject { [name] = value }.ToJsonString());

    private JsonArray ScoreList(NameValueCollection form)
    {
        var score = StoredText.Whole(form["score"] ?? "");
        // A lower score changes nothing: with 40 stored, 35 leaves score and name as they are. The
        // list is returned either way.
        Write(
            form,
            Test.AtMost("Score", score),
            Change.Set("Score", score),
            Change.Set("UserName", form["username"] ?? ""));
        // Without a start time the call just saves the score.
        if (form["starttime"] is not { Length: > 0 } start)
            return [];
        var slot = cloud.Tables.QueryAll(
            new(Tables.StarEntries, StoredText.Whole(form["slotno"] ?? "")) { Index = Tables.BySlot, Range = start });
        return new([.. slot.Select(row =>
            new JsonObject(Listed.Select(name => KeyValuePair.Create(name, (JsonNode?)row.Text(name)))))]);
    }

    /// <summary>
    /// False where the player or tournament is missing or empty; otherwise Update decides, under
    /// the given test.
    /// </summary>
    private bool Write(NameValueCollection form, Test onlyIf, params Change[] changes) =>
        form["uid"] is { Length: > 0 } player && form["tournamentid"] is { Length: > 0 } tournament
        && cloud.Tables.Update(Tables.StarEntries, new(player, tournament), changes, onlyIf);
}
