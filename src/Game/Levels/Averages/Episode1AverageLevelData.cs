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
        Named(row.Text(nameof(ObjectiveMode)), ObjectiveMode.Regular),
        Named(row.Text(nameof(LevelType)), LevelDifficulty.NotDefined),
        row.Int(nameof(AverageRetry)),
        row.Int(nameof(CheckForAverageRetryAfterRetryCount)),
        row.Float(nameof(AverageRetryPercentage)),
        row.Int(nameof(AverageRemainingObjective)),
        row.Int(nameof(CheckForAverageObjectiveAfterRetryCount)),
        row.Float(nameof(AverageObjectivePercentage)));

    // by name alone: parsing would take any number, too
    private static T Named<T>(string name, T otherwise)
        where T : struct, Enum => Enum.GetNames<T>().Contains(name) ? Enum.Parse<T>(name) : otherwise;
}
