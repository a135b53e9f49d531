namespace Marrowbloom.Board.Moves;

/// <summary>What two powers do together.</summary>
public enum Combination
{
    /// <summary>The row and the column.</summary>
    Rockets,

    /// <summary>Three rows and three columns.</summary>
    RocketAndBomb,

    /// <summary>All cells up to four steps away.</summary>
    Bombs,

    /// <summary>Every piece of the rainbow's colour becomes a rocket.</summary>
    RainbowAndRocket,

    /// <summary>Every piece of the rainbow's colour becomes a bomb.</summary>
    RainbowAndBomb,

    /// <summary>The whole board.</summary>
    Rainbows,
}
