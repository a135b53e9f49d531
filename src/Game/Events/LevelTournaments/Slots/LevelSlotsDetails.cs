using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Events.LevelTournaments.Slots;

/// <summary>One set of levels for a tournament.</summary>
/// <param name="SlotId">Its number in its band.</param>
/// <param name="Kind">The tournament that it serves.</param>
/// <param name="Difficulties">By the number of the level's file; those not named are medium.</param>
public sealed record LevelSlotsDetails(
    int SlotId, TournamentKind Kind, IReadOnlyDictionary<int, LevelDifficulty> Difficulties);
