using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Social;

namespace Marrowbloom.Services.Common;

/// <summary>The three things of a friends' network that the player sees. Called on the game's thread.</summary>
internal interface ISocialDialogs
{
    /// <summary>Answers with the token; a cancelled login is an error.</summary>
    Answer<string> LogIn(IReadOnlyList<string> permissions);

    Answer<IReadOnlyList<string>> Request(AppRequest request, string token);

    Answer<bool> Share(Post post);
}
