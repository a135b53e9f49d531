using Marrowbloom.Board.Boosters;

namespace Marrowbloom.Board;

/// <summary>
/// The few things that a level asks of the player's profile. Every body here is the answer of a player who owns nothing
/// and keeps nothing: levels that are only tried out play with that.
/// </summary>
public interface ILevelProfile
{
    /// <summary>How many the player holds.</summary>
    int GetPowerCount(PanelPower power) => 0;

    /// <summary>Whether the player has come far enough to use it.</summary>
    bool IsUnlocked(PanelPower power) => true;

    /// <summary>Sets how many the player holds.</summary>
    void SetPowerCount(PanelPower power, int count)
    {
    }

    /// <summary>A power has struck: it counts for the player and in the record of this level.</summary>
    void NoteUse(PanelPower power)
    {
    }

    /// <summary>The player has set off a power of the board with a tap.</summary>
    void NoteTappedPower()
    {
    }

    /// <summary>A chosen booster is in the level: it counts, and unless it was a gift it leaves the stock.</summary>
    void NoteBooster(BoostPower power, bool isGranted)
    {
    }

    /// <summary>
    /// The level is won, and its end bonus begins: keep the win with the score so far and open the next level, even if
    /// the program ends before the result shows.
    /// </summary>
    void NoteWin(GamePlay level)
    {
    }

    /// <summary>The end bonus is over: keep the final score of the win.</summary>
    void NoteFinalScore(GamePlay level)
    {
    }

    /// <summary>The attempt ended without a win: once for each.</summary>
    void NoteLoss(GamePlay level)
    {
    }
}
