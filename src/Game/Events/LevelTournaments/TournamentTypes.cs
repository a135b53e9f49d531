namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>The kinds of event. Tables, preferences and level records keep these names.</summary>
public enum TournamentTypes
{
    Level_5 = 1,
    Level_10 = 2,
    BlastTournament = 3,
    LevelGiftTournament = 4,
    None = 5,
    TrophyTournament = 6,
}
