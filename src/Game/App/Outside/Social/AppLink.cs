namespace Marrowbloom.Game.App.Outside.Social;

/// <summary>The campaign link through which the game was installed.</summary>
public sealed record AppLink(string Ref, string TargetUrl, string Url);
