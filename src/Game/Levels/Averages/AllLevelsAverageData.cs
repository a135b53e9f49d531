using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Game.Levels.Averages;

/// <summary>How the players of one type fare on one level, in each of its forms.</summary>
public sealed record AllLevelsAverageData(
    int LevelNo, string UserType, IReadOnlyDictionary<LevelDifficulty, AllLevelsAverageData.Form> Forms)
{
    public bool IsFetchedFromServer { get; init; }

    /// <summary>The attributes of each form begin with its code, as in "MP_AverageRetry".</summary>
    public static AllLevelsAverageData Of(Row row) => new(
        row.Int(nameof(LevelNo)),
        row.Text(nameof(UserType)),
        LevelVariant.Chain(LevelDifficulty.Hard).ToDictionary(form => form.Difficulty, form => new Form(
            row.Int($"{form.Code}_{nameof(Form.AverageRetry)}"),
            row.Int($"{form.Code}_{nameof(Form.CheckAverageRetryAfterRetryCount)}"),
            row.Float($"{form.Code}_{nameof(Form.AverageRetryPercentage)}"),
            row.Text($"{form.Code}_{nameof(Form.AverageObjective)}"),
            row.Int($"{form.Code}_{nameof(Form.CheckAverageObjectiveAfterLevelRetry)}"),
            row.Float($"{form.Code}_{nameof(Form.AverageObjectivePercentage)}"))));

    public sealed record Form(
        int AverageRetry,
        int CheckAverageRetryAfterRetryCount,
        float AverageRetryPercentage,
        string AverageObjective,
        int CheckAverageObjectiveAfterLevelRetry,
        float AverageObjectivePercentage);
}
