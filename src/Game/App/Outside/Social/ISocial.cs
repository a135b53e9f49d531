using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Game.App.Outside.Social;

/// <summary>
/// The friends' network. Its token never leaves the port. Login, request and share wait for the player.
/// </summary>
public interface ISocial
{
    SocialState State { get; }

    Answer<Done> Initialise();

    /// <summary>A cancelled login is an error.</summary>
    Answer<Done> LogIn(IReadOnlyList<string> permissions);

    /// <summary>Ends a login that is on its way, too.</summary>
    void LogOut();

    /// <summary>GET or DELETE; the reply is JSON.</summary>
    Answer<string> Graph(Verb verb, string path);

    /// <summary>Who got it; nobody when it was cancelled.</summary>
    Answer<IReadOnlyList<string>> Request(AppRequest request);

    Answer<bool> Share(Post post);

    Answer<AppLink?> DeferredLink();

    void LogEvent(string name, Row? values = null);
}
