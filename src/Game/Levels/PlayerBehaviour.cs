using System.Globalization;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Levels;

/// <summary>
/// Measures the first win of each early level against what a practised player does, in percent. The means of all of
/// them decide how hard the next levels begin.
/// </summary>
internal static class PlayerBehaviour
{
    private static readonly int[] Scores =
    [
        30380, 48969, 46564, 47985, 92171, 81478, 74214, 78714, 69145, 52928,
        92428, 79142, 50964, 60285, 79714, 67857, 101714, 70642, 84285, 56750,
    ];

    // the most seconds for 100, 90, 80, 70 and 60 %; who is slower gets 50
    private static readonly int[][] Times =
    [
        [50, 61, 82, 108, 139], [40, 51, 67, 88, 114], [40, 51, 67, 88, 114], [48, 65, 86, 112],
        [55, 71, 71, 92, 118], [60, 80, 90, 100, 110], [50, 65, 86, 112, 143], [60, 75, 96, 122, 153],
        [75, 90, 111, 132, 158], [70, 85, 106, 132, 163], [85, 100, 120, 146, 177], [100, 115, 136, 162, 193],
        [90, 106, 127, 153, 184], [60, 76, 97, 123, 154], [75, 86, 102, 123, 149], [85, 101, 122, 148, 179],
        [90, 106, 127, 153, 184], [100, 116, 137, 163, 194], [110, 126, 147, 173, 204], [40, 56, 77, 103, 134],
    ];

    public static bool IsMeasured(int level) => level <= Scores.Length;

    /// <summary>
    /// Fills the percentages of a record that has just been won, and adds their mean to the player's. Called again with
    /// the final score, it takes the place of what it has added.
    /// </summary>
    public static void UserBehaviourData(LevelData record, GamePlay level, TimeSpan time)
    {
        var former = LevelPreferences.UserBehaviourPer.Value.Split('_', StringSplitOptions.RemoveEmptyEntries)
            .SkipLast(record.PercentageAverage != 0 ? 1 : 0);
        record.PercentageScore = level.Score.LevelScore * 100f / Scores[record.LevelNo - 1];
        record.PercentageMoves =
            level is { MoveCount: { } left, Document.Moves: > 0 and { } all } ? left * 100f / all : 0;
        record.PercentageTime = TimePercent(record.LevelNo, time.TotalSeconds);
        record.PercentageObjectives =
            ObjectivePercent(record.RemainingObjectives, GoalSlot.Of(level.Document).Sum(slot => slot.Count));
        record.PercentageRetries = record.PercentageLevelType = 100;
        var form = record.LevelType.Split(',')[^1];
        if (form is nameof(LevelDifficulty.Easy) or nameof(LevelDifficulty.Special))
            record.PercentageMoves /= form == nameof(LevelDifficulty.Easy) ? 2 : 3;
        if (record.TotalLevelRetry > 0)
        {
            (record.PercentageRetries, record.PercentageLevelType) = form switch
            {
                nameof(LevelDifficulty.Easy) when record.LevelNo > 9 => (65, 50),
                nameof(LevelDifficulty.Easy) => (55, 30),
                nameof(LevelDifficulty.Special) => (45, 20),
                _ => (100 - 5 * record.TotalLevelRetry, 80),
            };
        }

        record.PercentageAverage = (record.PercentageScore + record.PercentageMoves + record.PercentageTime
            + record.PercentageObjectives + record.PercentageRetries + record.PercentageLevelType) / 6;
        // the next level is unlocked by now and has no part in it
        record.PercentageTotalLevelAvg = UserProfile.LevelDetails.Sum(one => one.PercentageAverage)
            / Math.Max(1, UserProfile.LevelDetails.Count - 1);

        var mean = Math.Round(record.PercentageAverage).ToString(CultureInfo.InvariantCulture);
        LevelPreferences.UserBehaviourPer.Value = string.Join('_', former.Append(mean));
    }

    internal static int TimePercent(int level, double seconds)
    {
        var band = Array.FindIndex(Times[level - 1], most => seconds <= most);
        return band < 0 ? 50 : 100 - 10 * band;
    }

    // each lost try costs half of the share that was left then; its entry is a mark and what was left of each goal
    private static float ObjectivePercent(string lostTries, int all) => lostTries == "0" || all == 0
        ? 100
        : 100 - lostTries.Split(';').Sum(entry => entry.Split('_', '-', ',').Skip(1).Sum(StoredText.Whole)) * 50f / all;
}
