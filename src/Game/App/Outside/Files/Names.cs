namespace Marrowbloom.Game.App.Outside.Files;

/// <summary>
/// One page of a listing, in the order of the names. It is the last when it has no <paramref name="Next"/>.
/// </summary>
public sealed record Names(IReadOnlyList<string> Items, string? Next);
