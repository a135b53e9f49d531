namespace Marrowbloom.Game.App.Outside.Social;

/// <summary>A message to friends: a life, the wish for one or an invitation. Its data tells which.</summary>
public sealed record AppRequest(string Title, string Message, string Data, IReadOnlyList<string> Recipients);
