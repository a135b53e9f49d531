using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Social;

namespace Marrowbloom.Services.Common;

/// <summary>The social port of a side without a friends' network: it initialises, and nobody can log in.</summary>
internal sealed class LoggedOutSocial : ISocial
{
    private const string Nobody = "nobody is logged in";

    public SocialState State { get; private set; } = new();

    public Answer<Done> Initialise() => Answer.Done().Map(done =>
    {
        State = new(IsInitialised: true);
        return done;
    });

    public Answer<Done> LogIn(IReadOnlyList<string> permissions) => Answer.Error<Done>("there is no friends' network");

    public void LogOut()
    {
    }

    public Answer<string> Graph(Verb verb, string path) => Answer.Error<string>(Nobody);

    public Answer<IReadOnlyList<string>> Request(AppRequest request) => Answer.Error<IReadOnlyList<string>>(Nobody);

    public Answer<bool> Share(Post post) => Answer.Error<bool>(Nobody);

    public Answer<AppLink?> DeferredLink() => Answer.Of<AppLink?>(null);

    public void LogEvent(string name, Row? values = null)
    {
    }
}
