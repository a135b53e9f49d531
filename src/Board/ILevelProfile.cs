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
    void SetPowerCount(PanelPower power, int count, bool isUsed)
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
    /// The level is won: the next one opens at once, even if the program ends before the result shows.
    /// </summary>
    void OpenNextLevel()
    {
    }

    /// <summary>The level is won for good: keep the result.</summary>
    void NoteWin(GamePlay level)
    {
    }

    /// <summary>The attempt ended without a win: once for each.</summary>
    void NoteLoss(GamePlay level)
    {
    }
}
