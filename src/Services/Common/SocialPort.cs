using System.Web;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Common;

/// <summary>
/// The client of either side's friends' network. The token goes in a header to the Graph host alone, is kept by
/// <see cref="Secrets"/>, and is deleted at a logout or when the network rejects it.
/// </summary>
/// <param name="context">The running game.</param>
/// <param name="worker">Makes the calls.</param>
/// <param name="client">Takes them to the host.</param>
/// <param name="graph">The host's address.</param>
/// <param name="dialogs">What the player sees.</param>
internal sealed class SocialPort(
    SideContext context, Worker worker, SiteClient client, Func<Uri> graph, ISocialDialogs dialogs) : ISocial
{
    private const string Nobody = "nobody is logged in";
    private const string InvalidToken = "190";

    // one at a time, so that a logout never overtakes its login
    private readonly Worker _keeper = context.NewWorker(threads: 1);
    private SocialToken? _token;
    private Answer<SocialToken>? _renewal;
    private int _logouts;

    public SocialState State { get; private set; } = new();

    // a token is never shown to another host than the one that gave it
    private string SecretName => $"social {graph()}";

    public Answer<Done> Initialise() => _keeper.Run(() => context.Secrets.Read(SecretName)).Do(stored =>
    {
        if (State.IsInitialised)
            return;
        State = new(IsInitialised: true);
        if (stored?.Split('\n') is [var token, .. var permissions])
            Enter(SocialToken.Read(token), permissions);
    });

    public Answer<Done> LogIn(IReadOnlyList<string> permissions) => dialogs.LogIn(permissions)
        .Next(token => worker.Run(() => (Token: token, Granted: PermissionsOf(token))))
        .While(() => _logouts, Answer.Cancelled)
        .Next(login =>
        {
            Enter(login.Token, login.Granted); // first, so that a logout finds what it has to delete
            return _keeper.Run(() => Keep(login.Token, login.Granted));
        });

    public void LogOut()
    {
        _logouts++;
        if (_token is null)
            return;
        _token = null;
        State = new(IsInitialised: true);
        _keeper.Run(() => context.Secrets.Delete(SecretName));
    }

    public Answer<string> Graph(Verb verb, string path)
    {
        if (_token is not { } token)
            return Answer.Error<string>(Nobody);
        return token.IsDue(context.Host.Clock.Utc)
            ? Renew(token).Next(next => Graph(verb, path, next, wasRenewed: true))
            : Graph(verb, path, token, wasRenewed: false);
    }

    // by a clock that was wrong at the login, or wherever the network says so, a token ends before it is due
    private Answer<string> Graph(Verb verb, string path, SocialToken token, bool wasRenewed) =>
        worker.Run(() => Send(RequestFor(verb, path), token)).Next(reply =>
        {
            if (reply.IsSuccess)
                return Answer.Of(reply.Text);
            var isRejected = reply.Status == 401 || Json.Read(reply.Text).Field("error").Text("code") == InvalidToken;
            if (isRejected && token == _token)
            {
                if (!wasRenewed && token.Renewal.Length > 0)
                    return Renew(token).Next(next => Graph(verb, path, next, wasRenewed: true));
                LogOut();
            }

            return Answer.Error<string>($"status {reply.Status}");
        });

    // one at a time; where none is to be had, the old one goes on until the network rejects it
    private Answer<SocialToken> Renew(SocialToken token)
    {
        if (_renewal is { } running)
            return running;
        var (permissions, now) = (State.Permissions, context.Host.Clock.Utc);
        _renewal = _keeper.Run(() =>
        {
            try
            {
                var next = dialogs.Renew(token, now);
                Keep(next, permissions);
                return next;
            }
            catch (PortException error)
            {
                context.Log($"The login to the friends' network was not renewed: {error.Message}");
                return token with { RenewAt = now.AddHours(1) };
            }
        });
        _renewal.Watch(reply =>
        {
            _renewal = null;
            if (reply.IsOk && _token == token)
                _token = reply.Value;
        });
        return _renewal;
    }

    private void Keep(SocialToken token, IEnumerable<string> permissions) =>
        context.Secrets.Write(SecretName, string.Join('\n', [$"{token}", .. permissions]));

    public Answer<IReadOnlyList<string>> Request(AppRequest request) =>
        _token is null ? Answer.Error<IReadOnlyList<string>>(Nobody) : dialogs.Request(request, _token.Text);

    public Answer<bool> Share(Post post) => _token is null ? Answer.Error<bool>(Nobody) : dialogs.Share(post);

    /// <summary>A desktop game is not installed through a link.</summary>
    public Answer<AppLink?> DeferredLink() => Answer.Of<AppLink?>(null);

    public void LogEvent(string name, Row? values = null)
    {
        if (context.Setting("SocialAppId") is not { Length: > 0 } app)
            return;
        (string, string)[] form = [("event", name), .. (values ?? []).Select(value => (value.Key, value.Value.Text))];
        worker.Run(() => client.Send(graph(), new(default, Verb.Post, $"{app}/activities") { Form = form }));
    }

    private static WebRequest RequestFor(Verb verb, string path)
    {
        var parts = path.TrimStart('/').Split('?', 2);
        var query = HttpUtility.ParseQueryString(parts.ElementAtOrDefault(1) ?? "");
        return new(default, verb, parts[0])
        {
            Query = [.. query.AllKeys.OfType<string>().Select(name => (name, query[name] ?? ""))],
        };
    }

    private void Enter(SocialToken token, string[] permissions)
    {
        _token = token;
        State = new(IsInitialised: true, IsLoggedIn: true) { Permissions = permissions };
    }

    private string[] PermissionsOf(SocialToken token)
    {
        var reply = Send(RequestFor(Verb.Get, "me/permissions"), token);
        if (!reply.IsSuccess)
            throw new PortException($"status {reply.Status}");
        return [.. Json.Read(reply.Text).Field("data").Items()
            .Where(permission => permission.Text("status") == "granted")
            .Select(permission => permission.Text("permission"))];
    }

    private WebReply Send(WebRequest request, SocialToken token) =>
        client.Send(graph(), request with { Headers = [("Authorization", $"Bearer {token.Text}")] });
}
