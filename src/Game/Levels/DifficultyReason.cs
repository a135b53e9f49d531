namespace Marrowbloom.Game.Levels;

/// <summary>Why a level was given in its form, as its record keeps it.</summary>
internal static class DifficultyReason
{
    public const int None = 0;

    /// <summary>The player did so well on the levels before that this one came a step harder.</summary>
    public const int GoodPlay = 1;

    /// <summary>A form made for this player was downloaded.</summary>
    public const int SpecialLevel = 4;

    /// <summary>Comes only from outside: the next start forgets what was chosen.</summary>
    public const int Reset = 99;
}
