using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Slot;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// Enters the prizes of the star and the blast tournament when those end, whoever has the computer then: the cloud's
/// list says what the player has won at least. Which prize it is, the game says when it offers it.
/// </summary>
internal sealed class Rankings
{
    private const string Prize = "ranking prize";

    private readonly Computer _computer;
    private readonly Ledger _ledger;
    private readonly List<Entry> _entries = [];

    public Rankings(Computer computer, Ledger ledger)
    {
        (_computer, _ledger) = (computer, ledger);
        computer.Saved += () => _entries.ForEach(static entry => entry.IsSafe = true);
        computer.Started += () =>
        {
            // a kill may have cost the game the entry, or the books the prize
            _entries.RemoveAll(static entry => !entry.IsSafe);
            _entries.ForEach(static entry => entry.IsDecided = false);
        };
    }

    private DateTime Now => _computer.Now;

    public void Look()
    {
        // joined by a clock that was ahead, it never was
        _entries.RemoveAll(entry => Now < entry.Start);
        foreach (var ranking in SlotTournaments.Both)
            LookAt(ranking);
        foreach (var entry in _entries)
        {
            if (!entry.IsDecided && Now >= entry.End)
                Decide(entry);
        }
    }

    private void LookAt(TournamentController ranking)
    {
        var (kind, stored) = (ranking.Kind, ranking.Kind.Stored);
        var which = $"{_ledger.Player}{kind.Word} {stored.Id.Value}";
        if (ranking.DoShowRewardScreen)
        {
            var goods = Goods.Of(Prizes.Of(ranking.UserRank));
            _ledger.Enter(new(Prize, goods) { Once = which, Lasts = true, MayChange = true });
        }
        else if (ranking.IsRunning && !_entries.Exists(entry => entry.Which == which)
            && StoredText.Date(stored.StartTime.Value) is { } start && StoredText.Date(stored.EndTime.Value) is { } end)
        {
            var slot = new Query(kind.Entries, stored.SlotId.Value)
            {
                Index = Tables.BySlot,
                Range = stored.StartTime.Value,
            };
            _entries.Add(new(_ledger.Player, which, UserProfile.UniqueId, slot, start, end));
        }
    }

    private void Decide(Entry entry)
    {
        entry.IsDecided = true;
        var rows = _computer.Cloud!.Tables.QueryAll(entry.Slot);
        var own = rows.Find(row => row.Text("Unique_Id") == entry.UniqueId) ?? [];
        var rank = 1 + rows.Count(row => row.Int("Score") > own.Int("Score"));
        if (rank > Ranks.LastWithPrize || own.Int("isClaim") != 0)
            return;
        // points that the cloud has yet to hear of may still bring a better one
        Goods[] prizes = [.. Enumerable.Range(1, rank).Select(better => Goods.Of(Prizes.Of(better))).Distinct()];
        _ledger.Enter(new(Prize, prizes)
        {
            Player = entry.Player,
            Once = entry.Which,
            Lasts = true,
            IsOwed = () => Gateway.IsOpen && Now >= entry.End && _entries.Contains(entry),
        });
    }

    private sealed class Entry(
        string player, string which, string uniqueId, Query slot, DateTime start, DateTime end)
    {
        public string Player => player;

        public string Which => which;

        public string UniqueId => uniqueId;

        public Query Slot => slot;

        public DateTime Start => start;

        public DateTime End => end;

        /// <summary>The disk has had it.</summary>
        public bool IsSafe { get; set; }

        /// <summary>Its prize is in the books of this run.</summary>
        public bool IsDecided { get; set; }
    }
}
