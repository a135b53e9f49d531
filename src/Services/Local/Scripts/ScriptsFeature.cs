using System.Text.Json.Nodes;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Scripts;

/// <summary>The maker's scripts that read the clock or a table, and those whose reply nobody needs.</summary>
internal sealed class ScriptsFeature : LocalFeature
{
    public override void Join(LocalSide side) => side.Sites.AddRange([new Maker(side.Cloud), new Images()]);

    private sealed class Maker(LocalCloud cloud) : LocalSite(NameOf(Site.Maker))
    {
        public override WebReply? Answer(SiteRequest request) => Path.GetFileName(request.Path) switch
        {
            "GetServerTime.php" => Text(StoredText.Of(cloud.Now)),
            "get_mwb_constants.php" => Data(cloud.Tables.ScanAll(Tables.Constants)),
            "get_pd_session_data.php" => Data(
                request.Form["uid"] is { Length: > 0 } id ? cloud.Tables.QueryAll(new(Tables.Sessions, id)) : []),
            "usercomments.php"
                or "get_UpdateIndividualOfferCountdownClick.php"
                or "get_offerdataforallusers.php"
                or "get_UpdateAllOfferCountdownClick.php" => Text("true"),
            _ => null,
        };

        // each value stands under its kind, as the tables' own service writes it
        private static WebReply Data(List<Row> rows) => Text(new JsonObject
        {
            ["data"] = new JsonArray([.. rows.Select(row => new JsonObject(row.Select(pair => KeyValuePair.Create(
                pair.Key, (JsonNode?)new JsonObject { [pair.Value.IsNumber ? "N" : "S"] = pair.Value.Text }))))]),
        }.ToJsonString());
    }

    private sealed class Images() : LocalSite(NameOf(Site.Images))
    {
        public override WebReply? Answer(SiteRequest request) =>
            Path.GetFileName(request.Path) == "image-post.php" ? Text("true") : null;
    }
}
