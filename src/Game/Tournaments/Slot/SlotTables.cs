using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot;

/// <summary>The calls on a tournament's two tables. Each is about the player's own entry, or their slot.</summary>
internal sealed class SlotTables(SlotKind kind)
{
    private const string Claimant = "ClaimedBy";

    /// <summary>List and claim go by way of <see cref="SlotScripts"/>, which only the star tournament has.</summary>
    public bool UsesScripts { get; set => field = value && kind.IsStar; }

    private Key OwnKey => new(UserProfile.UniqueId, StoredText.Of(kind.Stored.Id.Value));

    /// <summary>Slots are filled in the order of joining.</summary>
    public static int SlotFor(Row schedule) =>
        schedule.Int("SloatLimit", schedule.Has("SloatLimit") ? 15 : 0) is > 0 and var limit
            ? Joined(schedule) / limit + 1 : 1;

    public static bool IsOwnClaim(Row entry) => DeviceClaim.IsOwn(entry, Claimant);

    public static bool HasRoom(Row schedule) =>
        Joined(schedule) < schedule.Int("UserLimit", schedule.Has("UserLimit") ? 1_000_000 : 0);

    public Answer<Row?> LoadEntry() => Gateway.Tables.Load(kind.Entries, OwnKey);

    /// <summary>The player's entry in a live tournament: a new one, or the one that another device has made.</summary>
    public Answer<Row?> Enter(EventRow live)
    {
        var id = live.Row.Text("Tournament_Id");
        var entry = new Row
        {
            ["Unique_Id"] = UserProfile.UniqueId,
            ["Tournament_Id"] = id,
            ["UserName"] = Ranks.PublicName,
            ["AvatarId"] = ProfilePreferences.AvatarId.Value,
            ["StartTime"] = live.StartDate,
            ["EndTime"] = live.EndDate,
            ["Score"] = 0,
            ["isClaim"] = 0,
            ["SlotNo"] = SlotFor(live.Row),
        };
        return Gateway.Tables.Insert(kind.Entries, entry).Next(isNew =>
        {
            if (!isNew)
                return Gateway.Tables.Load(kind.Entries, kind.Entries.KeyOf(entry));
            Gateway.Tables.Update(kind.Schedule, new(id), [Change.Add("UserCount")])
                .Report($"Update{kind.Word}TournamentUserCount");
            EventTables.UpdateUserTournamentCount($"{kind.Word}_Tournament");
            return Answer.Of<Row?>(entry);
        });
    }

    public Answer<IReadOnlyList<Row>> ReadSlot() => UsesScripts ? SlotScripts.ScoreList()
        : Gateway.Tables.QueryAll(new(kind.Entries, kind.Stored.SlotId.Value)
        {
            Index = Tables.BySlot,
            Range = kind.Stored.StartTime.Value,
            IsDescending = true,
        });

    /// <summary>Never lowers what another device has sent.</summary>
    public Answer<Done> WriteScore(int score) =>
        Gateway.Tables.Update(kind.Entries, OwnKey, [Change.Set("Score", score)], Test.AtMost("Score", score));

    /// <summary>Whether this device has the prize: of several the first to ask, however often it asks.</summary>
    public Answer<bool> TakeClaim() => UsesScripts
        ? SlotScripts.Claim().Map(_ => true)
        : DeviceClaim.Take(kind.Entries, OwnKey, Claimant, Test.Less("isClaim", 1), Change.Set("isClaim", 1));

    public Answer<Done> WriteName() =>
        Write(Change.Set("UserName", Ranks.PublicName), Change.Set("AvatarId", ProfilePreferences.AvatarId.Value));

    private static int Joined(Row schedule) =>
        Math.Max(0, schedule.Int("UserCount", schedule.Has("UserCount") ? 1 : 0));

    // the condition keeps an update from making an entry that isn't there
    private Answer<Done> Write(params Change[] changes) =>
        Gateway.Tables.Update(kind.Entries, OwnKey, changes, Test.AtLeast("SlotNo", 0));
}
