/*
 * Writes leaderboard characters into the tables just before a read needs them. Profiles reacts to
 * reads of the profile table and saves up to twenty characters per player, with a '+' in their ids
 * and a Place in their rows. Levels reacts to level queries on such ids and adds the scores not
 * yet stored, using the Place and last level from the rows that Profiles wrote. The '+' and the
 * Place tie the two together, so a change to either concerns both.
 */
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local.Residents;

namespace Marrowbloom.Services.Local.Rankings;

/// <summary>
/// The characters on the level leaderboards: twenty who are nobody's friends stay 40 to 48 levels ahead of each player,
/// where the game looks for people to compare with.
/// </summary>
internal static class Forerunners
{
    private const int Count = 20;
    private const int LeastLead = 40;
    /// <summary>
    /// Places 0 to 8 lead by 40 to 48 levels, and place 9 starts again at 40.
    /// </summary>
    private const int Leads = 9;

    public static Keeper[] Keepers(LevelScores scores) => [new Profiles(), new Levels(scores)];

    private sealed class Profiles() : Keeper(Tables.Profile)
    {
        // a fetch asks for one level after the other: the player has not moved in between
        private readonly Dictionary<string, int> _followed = [];

        public override void Before(Reading reading, LocalCloud cloud)
        {
            // Ids with a '+' are those that Lead makes up. Other profile reads are spared the scan
            // below.
            var isAsked = reading.Query?.Index == Tables.ByLastUnlockedLevel
                || reading.Key?.Hash.Text.Contains('+', StringComparison.Ordinal) == true;
            if (!isAsked)
                return;
            var residents = cloud.Residents.Select(resident => resident.UniqueId).ToHashSet();
            // The rows that Lead saves have a Place. Without this test they would count as players
            // and get characters ahead of them in turn.
            foreach (var player in cloud.Tables.ScanAll(Table, Test.Missing("Place")))
            {
                var (id, level) = (player.Text("Unique_Id"), Math.Max(1, player.Int("LastUnlockedLevel")));
                if (residents.Contains(id) || _followed.GetValueOrDefault(id) == level)
                    continue;
                Lead(cloud, id, level);
                _followed[id] = level;
            }
        }

        private void Lead(LocalCloud cloud, string player, int level)
        {
            var chance = Rival.Chance(player);
            // The stream is seeded with the player's id, so while the residents stay the same, a
            // later call saves under the same ids. Taking the mark after the shuffle would change
            // the ids and leave the old rows standing.
            var mark = chance.NextBits();
            var strangers = cloud.Residents.Where(resident => !resident.PlaysAlone).ToList();
            chance.Shuffle(strangers);
            foreach (var (place, resident) in strangers.Take(Count).Index())
            {
                cloud.Tables.Save(Table, new Row
                {
                    ["Unique_Id"] = $"{resident.UniqueId}+{mark:x}",
                    ["UserName"] = resident.Name,
                    ["AvatarId"] = resident.AvatarId,
                    ["LastUnlockedLevel"] = Math.Min(LevelScores.LastLevel, level.Plus(LeastLead + place % Leads)),
                    ["UpdatedDateTime"] = StoredText.Of(cloud.Now),
                    ["Place"] = place,
                });
            }
        }
    }

    private sealed class Levels(LevelScores scores) : Keeper(Tables.Levels)
    {
        public override void Before(Reading reading, LocalCloud cloud)
        {
            if (reading is not { Hash.Text: var id, Query: { Range.Number: { } from, RangeTo.Number: { } to } query }
                || !id.Contains('+', StringComparison.Ordinal)
                || cloud.Tables.Load(Tables.Profile, new(id)) is not { } profile)
                return;
            var written = cloud.Tables.QueryAll(query with { Attributes = [] }).Select(row => row.Int("LevelNo"))
                .ToHashSet();
            // For a query from 41 to 60 on a character at level 50 this is 50, so levels 41 to 50
            // are filled in. A negative end gives 0 and no levels.
            var last = (int)Math.Clamp(to, 0, profile.Int("LastUnlockedLevel"));
            var levels = Enumerable.Range(1, last).Where(level => level >= from && !written.Contains(level));
            foreach (var batch in levels.Chunk(ITables.BatchSize))
                cloud.Tables.Put(Table, [.. batch.Select(level => RowOf(id, profile.Int("Place"), level))]);
        }

        // on each level half of them stay below the second star
        private Row RowOf(string id, int place, int level)
        {
            var targets = scores.TargetsOf(level);
            // With targets of 10000, 30000 and 50000, an even sum scores 10000 to 29995, and an
            // odd one 30000 to 54995, which is two or three stars.
            var (least, beyond) = (place + level) % 2 == 0 ? (targets[0], targets[1])
                : (targets[1], (int)(targets[^1] * 1.1));
            // Id and level seed the draw, so a score can be repeated. The gain is cut to a
            // multiple of 5: 2469 becomes 2465.
            var score = least + (int)((beyond - least) * Rival.Chance($"{id} {level}").NextDouble()) / 5 * 5;
            return new Row
            {
                ["Unique_Id"] = id,
                ["LevelNo"] = level,
                ["LevelScore"] = score,
                ["LevelStar"] = targets.Count(target => score >= target),
            };
        }
    }
}
