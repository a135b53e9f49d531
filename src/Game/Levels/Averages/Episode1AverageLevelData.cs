using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Game.Levels.Averages;

/// <summary>How all players fare on the first levels of one kind of goal and one difficulty.</summary>
public sealed record Episode1AverageLevelData(
    ObjectiveMode ObjectiveMode,
    LevelDifficulty LevelType,
    int AverageRetry,
    int CheckForAverageRetryAfterRetryCount,
    float AverageRetryPercentage,
    int AverageRemainingObjective,
    int CheckForAverageObjectiveAfterRetryCount,
    float AverageObjectivePercentage)
{
    public static Episode1AverageLevelData Of(Row row) => new(
        StoredText.Named<ObjectiveMode>(row.Text(nameof(ObjectiveMode))) ?? ObjectiveMode.Regular,
        StoredText.Named<LevelDifficulty>(row.Text(nameof(LevelType))) ?? LevelDifficulty.NotDefined,
        row.Int(nameof(AverageRetry)),
        row.Int(nameof(CheckForAverageRetryAfterRetryCount)),
        row.Float(nameof(AverageRetryPercentage)),
        row.Int(nameof(AverageRemainingObjective)),
        row.Int(nameof(CheckForAverageObjectiveAfterRetryCount)),
        row.Float(nameof(AverageObjectivePercentage)));
}
