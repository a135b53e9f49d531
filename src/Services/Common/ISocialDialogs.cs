using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Social;

namespace Marrowbloom.Services.Common;

/// <summary>The three things of a friends' network that the player sees. Called on the game's thread.</summary>
internal interface ISocialDialogs
{
    /// <summary>Answers with the token; a cancelled login is an error.</summary>
    Answer<SocialToken> LogIn(IReadOnlyList<string> permissions);

    /// <summary>Fetches the token that follows this one, without the player. Called on a worker.</summary>
    SocialToken Renew(SocialToken token, DateTime now) => token;

    Answer<IReadOnlyList<string>> Request(AppRequest request, string token);

    Answer<bool> Share(Post post);
}
