using System.Text.Json.Nodes;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Local.Friends;

/// <summary>The Graph host of the local friends' network, and the host of its people's pictures.</summary>
internal sealed class FriendsSite(LocalCloud cloud, FriendsNetwork network, RequestPost post) : LocalSite("friends")
{
    private const int PageSize = 10;
    private const string Bearer = "Bearer ";

    public override WebReply? Answer(SiteRequest request)
    {
        var path = request.Path.Split('/');
        if (path is ["avatars", _])
            return new(200, cloud.Objects.Get("marrowbloom", request.Path, EncodedPicture.MostBytes));
        var header = request.Headers.GetValueOrDefault("Authorization", "");
        if (!header.StartsWith(Bearer, StringComparison.Ordinal)
            || network.OwnerOf(header[Bearer.Length..]) is not { } me)
            return Text("""{"error":{"code":190}}""", status: 401);
        JsonObject? reply = (request.Method, path) switch
        {
            ("GET", ["me"]) => Named(me),
            ("GET", ["me", "permissions"]) => Paged(request, [Granted("public_profile"), Granted("user_friends")]),
            ("GET", ["me", "friends"]) => Paged(request, network.FriendsOf(me).Select(Named)),
            ("GET", ["me", "invitable_friends"]) => Paged(request, network.Invitable.Select(Pictured)),
            ("GET", ["me", "apprequests"]) => Paged(request, post.For(me).Select(Received)),
            // there are no photos: friends see the game's picture, and the player's own game knows it
            ("GET", [var id, "picture"]) => network.Find(id) is { } person
                ? PictureOf(request, id == me.Id ? 0 : network.AvatarOf(person))
                : null,
            ("DELETE", [var id]) => Delete(me, id),
            _ => null,
        };
        return reply is null ? null : Text(reply.ToJsonString());

        JsonObject Pictured(Person person) =>
            new() { ["id"] = person.Id, ["name"] = person.Name, ["picture"] = PictureOf(request, person.AvatarId) };
    }

    private static JsonObject Named(Person person) => new() { ["id"] = person.Id, ["name"] = person.Name };

    private static JsonObject Granted(string name) => new() { ["permission"] = name, ["status"] = "granted" };

    private static JsonObject PictureOf(SiteRequest request, int avatarId) => new()
    {
        ["data"] = new JsonObject
        {
            ["is_silhouette"] = avatarId == 0,
            ["url"] = new Uri(request.Address, $"/avatars/{avatarId}.png").AbsoluteUri,
        },
    };

    private static JsonObject Paged(SiteRequest request, IEnumerable<JsonObject> items)
    {
        var start = Math.Max(0, StoredText.Whole(request.Query["after"] ?? ""));
        var rest = items.Skip(start).ToList();
        var after = StoredText.Of(start + PageSize);
        var paging = new JsonObject { ["cursors"] = new JsonObject { ["after"] = after } };
        if (rest.Count > PageSize)
            paging["next"] = new Uri(request.Address, $"?after={after}").AbsoluteUri;
        return new() { ["data"] = new JsonArray([.. rest.Take(PageSize)]), ["paging"] = paging };
    }

    private JsonObject Received(Row row) => new()
    {
        ["id"] = row.Text("Id"),
        ["data"] = row.Text("Data"),
        ["from"] = network.Find(row.Text("From")) is { } sender ? Named(sender) : null,
    };

    private JsonObject Delete(Person me, string requestId)
    {
        post.Delete(me, requestId);
        return new() { ["success"] = true };
    }
}
