namespace Marrowbloom.ContentBuilder.Sound.Scores;

internal enum WordKind
{
    /// <summary>The note before goes on.</summary>
    Hold,
    Rest,

    /// <summary>A drum at its own pitch; one after the other sounds a little different.</summary>
    Hit,
    Note,
}
