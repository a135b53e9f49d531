namespace Marrowbloom.Game.Map.Popups;

/// <summary>
/// The order of what waits to be shown on the map. What an arrival opens at once, <see cref="ArrivalCheck"/> decides.
/// </summary>
public enum PopupPriority
{
    RuntimeCondition = 0,
    GameUpdate = 1,
    DailyReward = 2,
    League = 3,
    Gift = 4,
    Trophy = 5,
    Blast = 6,
    LevelTournament = 7,
    Sale = 8,
    Boost = 9,
    FrequencyPopups = 10,
}
