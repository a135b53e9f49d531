namespace Marrowbloom.Game.Map.Popups;

/// <summary>
/// What the map asks when the player has arrived, in this order. The first that is due opens at once; what else is due
/// comes after it, by <see cref="PopupPriority"/>.
/// </summary>
public enum ArrivalCheck
{
    DailyBox,

    /// <summary>Once in each run of the game, and whenever the streak has changed.</summary>
    Trophy,

    TrophyLost,

    GiftWon,
    GiftsStart,
    GiftsClosed,

    StarsWon,
    StarsStart,
    StarsClosed,

    /// <summary>The ranking, after the first level that counted.</summary>
    StarsRanking,

    PrizesWon,
    PrizesStart,
    PrizesClosed,
    PrizesRanking,

    /// <summary>Prizes of an earlier match.</summary>
    PrizesUnclaimed,

    BlastsWon,
    BlastsStart,
    BlastsClosed,
    BlastsRanking,

    /// <summary>It leads to a map of its own, so the next level's window stays closed.</summary>
    LevelTournament,

    /// <summary>This and what follows is asked on the maps of events, too.</summary>
    GameUpdate,

    /// <summary>The window of the level to play: after Next, or to try again.</summary>
    Boosters,

    SpecialEventLocked,
}
