using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Residents;

/// <summary>
/// Lets the garden's characters play: their profile rows move on, and their level rows come when asked for.
/// </summary>
internal sealed class ResidentsFeature : LocalFeature
{
    public override void Join(LocalSide side) =>
        side.Cloud.Keepers.AddRange([new Profiles(), new Levels(new LevelScores(side.Context.Host.Assets))]);

    private sealed class Profiles() : Keeper(Tables.Profile)
    {
        public override void Before(Reading reading, LocalCloud cloud)
        {
            var asked = reading.Hash?.Text;
            var residents = cloud.Residents.Where(one => one.PlaysAlone && (asked is null || asked == one.UniqueId));
            foreach (var resident in residents)
            {
                var level = resident.LevelAfter(cloud.Now - cloud.Made);
                var stored = cloud.Tables.Load(Table, new(resident.UniqueId)) ?? [];
                // a clock that is set back a little takes no level away, but one that was far ahead gave too many
                if (stored.Int("LastUnlockedLevel") >= level
                    && MomentKind.Day.Read(stored.Text("UpdatedDateTime"), cloud.Now) is not null)
                    continue;
                cloud.Tables.Save(Table, new Row
                {
                    ["Unique_Id"] = resident.UniqueId,
                    ["FB_Id"] = resident.Id,
                    ["UserName"] = resident.Name,
                    ["AvatarId"] = resident.AvatarId,
                    ["LastUnlockedLevel"] = level,
                    ["UpdatedDateTime"] = StoredText.Of(cloud.Now),
                });
            }
        }
    }

    private sealed class Levels(LevelScores scores) : Keeper(Tables.Levels)
    {
        public override void Before(Reading reading, LocalCloud cloud)
        {
            if (cloud.Residents.FirstOrDefault(one => one.UniqueId == reading.Hash?.Text) is not { } resident)
                return;
            var from = (reading.Key?.Range ?? reading.Query?.Range)?.Number;
            var to = reading.Query?.RangeTo?.Number ?? from;
            var last = (int)Math.Clamp(to ?? int.MaxValue, 0, resident.LevelAfter(cloud.Now - cloud.Made) - 1);
            for (var level = (int)Math.Clamp(from ?? 1, 1, last + 1); level <= last; level++)
            {
                if (cloud.Tables.Load(Table, new(resident.UniqueId, level)) is not null)
                    continue;
                var (score, stars) = scores.Of(resident, level);
                cloud.Tables.Save(Table, new Row
                {
                    ["Unique_Id"] = resident.UniqueId,
                    ["LevelNo"] = level,
                    ["FB_Id"] = resident.Id,
                    ["LevelScore"] = score,
                    ["LevelStar"] = stars,
                });
            }
        }
    }
}
