using System.Buffers.Text;
using System.Collections.Specialized;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Remote;

/// <summary>
/// The network's dialogs in the player's own browser, one at a time. The login asks for a code with PKCE, so the game
/// holds no secret of the application, and no token passes through the browser.
/// </summary>
internal sealed class BrowserDialogs(SideContext context, SiteClient client) : ISocialDialogs
{
    private const double SecondsForADialog = 300;

    // seconds, and the share of a token's life after which the next one is fetched
    private const int LongestLife = 10 * 365 * 86400;
    private const double RenewedAfter = 0.8;

    private static readonly string[] Settings =
        ["SocialAppId", "SocialLoginUrl", "SocialGraphUrl", "SocialDialogUrl"];

    private BrowserReturn? _open;

    /// <summary>Whether the settings name a friends' network. Without one the game offers none.</summary>
    public static bool AreSet(SideContext context) =>
        Array.TrueForAll(Settings, name => context.Setting(name).Length > 0);

    public Uri Graph => context.Address("SocialGraphUrl");

    private string App => context.Needed("SocialAppId");

    public Answer<SocialToken> LogIn(IReadOnlyList<string> permissions)
    {
        var verifier = BrowserReturn.RandomText();
        var now = context.Host.Clock.Utc;
        var challenge = Base64Url.EncodeToString(SHA256.HashData(Encoding.ASCII.GetBytes(verifier)));
        return Show(
            () => context.Address("SocialLoginUrl").AbsoluteUri.TrimEnd('/'),
            ("response_type", "code"),
            ("scope", string.Join(',', permissions)),
            ("code_challenge", challenge),
            ("code_challenge_method", "S256"))
            .Next(back => back.Query["code"] is { Length: > 0 } code
                ? context.Network.Run(() => Exchange(code, verifier, back.Address, now))
                : Answer.Error<SocialToken>(
                    back.Query.Count > 0 ? Answer.Cancelled : "nobody came back from the login page"));
    }

    public Answer<IReadOnlyList<string>> Request(AppRequest request, string token) => Show(
        () => DialogNamed("apprequests"),
        ("title", request.Title),
        ("message", request.Message),
        ("data", request.Data),
        ("to", string.Join(',', request.Recipients)))
        .Map<IReadOnlyList<string>>(back => back.Query["request"] is null ? [] : [.. request.Recipients.Intersect(
            back.Query.AllKeys.Where(name => name?.StartsWith("to[", StringComparison.Ordinal) == true)
                .Select(name => back.Query[name] ?? ""))]);

    public Answer<bool> Share(Post post) => Show(
        () => DialogNamed("feed"),
        ("link", post.Link),
        ("name", post.Title),
        ("caption", post.Message),
        ("picture", post.Picture))
        .Map(back => back.Query.Count > 0
            && (back.Query["error"] ?? back.Query["error_code"] ?? back.Query["cancelled"]) is null);

    private string DialogNamed(string name) => context.Address("SocialDialogUrl").AbsoluteUri + name;

    public SocialToken Renew(SocialToken token, DateTime now) => FetchToken(
        now,
        token.Renewal,
        ("grant_type", "refresh_token"),
        ("client_id", App),
        ("refresh_token", token.Renewal));

    private SocialToken Exchange(string code, string verifier, string redirect, DateTime now) => FetchToken(
        now,
        renewal: "",
        ("grant_type", "authorization_code"),
        ("client_id", App),
        ("redirect_uri", redirect),
        ("code", code),
        ("code_verifier", verifier));

    // a network that gives no new means of renewal goes on taking the one before
    private SocialToken FetchToken(DateTime now, string renewal, params (string Name, string Value)[] form)
    {
        var reply = client.Send(Graph, new(default, Verb.Post, "oauth/access_token") { Form = form });
        var content = Json.Read(reply.Text);
        if (!reply.IsSuccess || content.Text("access_token") is not { Length: > 0 } token)
            throw new PortException($"no token came: status {reply.Status}");
        var seconds = Math.Clamp(StoredText.Whole(content.Text("expires_in")), 0, LongestLife);
        return seconds == 0
            ? new(token)
            : new(token, content.Text("refresh_token", renewal), now.AddSeconds(seconds * RenewedAfter));
    }

    private Answer<(NameValueCollection Query, string Address)> Show(
        Func<string> page, params (string Name, string Value)[] fields)
    {
        _open?.Dispose();
        try
        {
            var (address, app) = (page(), App);
            var port = Math.Clamp(StoredText.Whole(context.Setting("SocialRedirectPort")), 0, ushort.MaxValue);
            var back = _open = new BrowserReturn(port, Texts.Get("txtBackToGame"));
            var query = SiteClient.Encode(
                [("client_id", app), ("redirect_uri", back.Address), ("state", back.State), .. fields]);
            if (!context.Host.Shell.OpenLink($"{address}?{query}"))
                back.Dispose();
            var patience = context.Owner.After(SecondsForADialog, back.Dispose);
            back.Query.Watch(_ => patience.Stop());
            return back.Query.Map(brought => (brought, back.Address));
        }
        catch (Exception error) when (error is PortException or SocketException)
        {
            return Answer.Error<(NameValueCollection, string)>(error.Message);
        }
    }
}
