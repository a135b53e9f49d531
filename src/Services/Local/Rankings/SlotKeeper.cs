using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Rankings;

/// <summary>Fills the slot that a player reads with fourteen rivals, and writes their points as they come.</summary>
internal sealed class SlotKeeper(Table entries, Table schedule) : Keeper(entries)
{
    public override void Before(Reading reading, LocalCloud cloud)
    {
        if (reading.Query is not { Index: not null, Range: not null } query)
            return;
        var rows = cloud.Tables.QueryAll(query with { Attributes = [] });
        var known = rows.Find(row => row.Has("Seed"));
        if ((known ?? rows.FirstOrDefault()) is not { } model
            || StoredText.Date(model.Text("StartTime")) is not { } start
            || StoredText.Date(model.Text("EndTime")) is not { } end)
            return;

        var id = model.Text("Tournament_Id");
        var seed = model.Text("Seed", $"{Table} {id} {model.Text("Unique_Id")}");
        var entry = model.Text("Entered", StoredText.Of(cloud.Now));
        // a slot of a version that kept no rivals goes on from the points that stand in it
        var rivals = DrawnRivals.Of(cloud, seed, () =>
            Rival.Draw(cloud.Residents, Rival.OfSlot, seed, start, StoredText.Date(entry) ?? start, end)
                .ConvertAll(rival => RowOf(rival) is { } row ? rival.From(cloud.Now, row.Int("Score")) : rival));

        // the slot is full now, and the next player gets a new one
        if (known is null)
            cloud.Tables.Update(
                schedule, new(id), [Change.Add("UserCount", rivals.Count)], Test.AtLeast("UserCount", 0));
        foreach (var rival in rivals)
        {
            var score = rival.ScoreAt(cloud.Now);
            if (RowOf(rival)?.Int("Score") >= score)
                continue;
            cloud.Tables.Save(Table, new Row
            {
                ["Unique_Id"] = IdOf(rival),
                ["Tournament_Id"] = id,
                ["UserName"] = rival.Resident.Name,
                ["AvatarId"] = rival.Resident.AvatarId,
                ["StartTime"] = model["StartTime"],
                ["EndTime"] = model["EndTime"],
                ["SlotNo"] = query.Hash,
                ["Score"] = score,
                ["isClaim"] = 0,
                ["Seed"] = seed,
                ["Entered"] = entry,
            });
        }

        // a character may stand in several slots
        string IdOf(Rival rival) => $"{rival.Resident.UniqueId}-{query.Hash}";
        Row? RowOf(Rival rival) => rows.Find(row => row.Text("Unique_Id") == IdOf(rival));
    }
}
