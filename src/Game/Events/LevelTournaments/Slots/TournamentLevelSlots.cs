using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Events.LevelTournaments.Slots;

/// <summary>The slots for players who have come about equally far.</summary>
/// <param name="SeqId">The band's number.</param>
/// <param name="LastLevel">It is for players up to this level. The last band is for all beyond, too.</param>
/// <param name="Slots">At least one of each kind.</param>
public sealed record TournamentLevelSlots(int SeqId, int LastLevel, IReadOnlyList<LevelSlotsDetails> Slots)
{
    private static readonly Dictionary<int, LevelDifficulty> OfFive = new()
    {
        [1] = LevelDifficulty.EasyMedium,
        [2] = LevelDifficulty.EasyMedium,
        [5] = LevelDifficulty.Hard,
    };

    private static readonly Dictionary<int, LevelDifficulty> OfTen = new()
    {
        [1] = LevelDifficulty.EasyMedium,
        [2] = LevelDifficulty.EasyMedium,
        [5] = LevelDifficulty.MediumPlus,
        [6] = LevelDifficulty.EasyMedium,
        [10] = LevelDifficulty.Hard,
    };

    private static readonly LevelSlotsDetails[] Usual =
    [
        new(1, TournamentKind.Five, OfFive), new(2, TournamentKind.Five, OfFive),
        new(1, TournamentKind.Ten, OfTen), new(2, TournamentKind.Ten, OfTen),
    ];

    /// <summary>The bands whose levels come with the game.</summary>
    public static readonly IReadOnlyList<TournamentLevelSlots> Packaged =
        [new(1, 150, Usual), new(2, 400, Usual), new(3, 800, Usual), new(4, 1500, Usual), new(5, int.MaxValue, Usual)];

    /// <summary>Every level that a tournament can ask of this band.</summary>
    public IEnumerable<string> Paths =>
        from slot in Slots
        from isRepeat in (bool[])[false, true]
        from file in Enumerable.Range(1, slot.Kind.TotalLevels)
        select slot.Kind.PathOf(NameOf(slot), isRepeat, file);

    public string NameOf(LevelSlotsDetails slot) => $"{SeqId}_{slot.SlotId}";
}
