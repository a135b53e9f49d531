using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Events.LevelTournaments.Slots;

/// <summary>
/// Chooses the levels of a new tournament: each slot of the player's band once in its own order, then again and again
/// shuffled. It also knows which levels of the chosen slot are hard.
/// </summary>
public sealed class SlotChoice(IReadOnlyList<TournamentLevelSlots> bands, RandomStream chance)
{
    private const string FirstSlot = "1_1";

    // the file of each level; empty while they are played in their own order
    private List<int> _order = [];

    public IReadOnlyList<int> RandomlevelDetails => _order;

    public IReadOnlyList<int> HardLevels { get; private set; } = [];

    private static OwnPreference<string> Stored => TournamentPreferences.RandomLevels;

    public int FileOf(int level) => level >= 1 && level <= _order.Count ? _order[level - 1] : level;

    /// <summary>A slot that was not completed is given again, and everybody's first is the easiest.</summary>
    public string GetNewLevelSlotId(TournamentKind kind, int playersLevel)
    {
        _order = [];
        Stored.Delete();
        var last = TournamentPreferences.LastPlayed(kind);
        if (StoredText.Whole(last.Value.Split('_')[0]) != 0)
            return last.Value;
        if (TournamentPreferences.FirstTimeUser(kind).IsSet)
            return last.Value = Next(kind, bands.FirstOrDefault(band => playersLevel <= band.LastLevel) ?? bands[^1]);
        TournamentPreferences.FirstTimeUser(kind).Value = true;
        return last.Value = TournamentPreferences.FirstPass(kind, 1).Value = FirstSlot;
    }

    /// <summary>Takes up the order that an earlier run has drawn. It holds for the repeat runs, too.</summary>
    public void RestoreOrder() => _order = Stored.IsSet
        ? [.. Stored.Value.Split(':').Select(piece => StoredText.WholeOr(piece.Split('_').ElementAtOrDefault(1), 1))]
        : [];

    /// <summary>Marks the hard levels of a slot, in the order of play. Five in a row have one at most.</summary>
    public void GetHardLevelDetails(string slotName, TournamentKind kind)
    {
        var files = (
            from band in bands
            from slot in band.Slots
            where slot.Kind == kind && band.NameOf(slot) == slotName
            from level in slot.Difficulties
            where level.Value is LevelDifficulty.MediumPlus or LevelDifficulty.Hard
            select level.Key).ToList();
        if (kind == TournamentKind.Five && files.Count > 1)
            files = [chance.Pick(files)];
        HardLevels = [.. Enumerable.Range(1, kind.TotalLevels).Where(level => files.Contains(FileOf(level)))];
    }

    private string Next(TournamentKind kind, TournamentLevelSlots band)
    {
        var slots = band.Slots.Where(slot => slot.Kind == kind).ToList();
        var pass = TournamentPreferences.FirstPass(kind, band.SeqId);
        var isShuffled = pass.IsSet && pass.Value.Split(':').Length >= slots.Count;
        if (isShuffled)
            pass = TournamentPreferences.LaterPass(kind, band.SeqId);

        var given = pass.Value.Split(':', StringSplitOptions.RemoveEmptyEntries);
        var unused = slots.Find(slot => !given.Contains(band.NameOf(slot)));
        var chosen = unused ?? slots[0];
        pass.Value = string.Join(':', [.. unused is null ? [] : given, band.NameOf(chosen)]);
        if (isShuffled)
            Shuffle(chosen);
        return band.NameOf(chosen);
    }

    /// <summary>However they fall, the first level is an easy one.</summary>
    private void Shuffle(LevelSlotsDetails slot)
    {
        _order = [.. Enumerable.Range(1, slot.Kind.TotalLevels)];
        chance.Shuffle(_order);
        var easy = _order.FindAll(file => slot.Difficulties.GetValueOrDefault(file) == LevelDifficulty.EasyMedium);
        if (easy.Count > 0 && !easy.Contains(_order[0]))
        {
            var other = _order.IndexOf(chance.Pick(easy));
            (_order[0], _order[other]) = (_order[other], _order[0]);
        }

        Stored.Value = string.Join(" : ", _order.Select((file, i) => $"{i + 1}_{file}"));
    }
}
