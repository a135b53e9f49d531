using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>
/// Counts how many players each <see cref="LevelLoadCondition"/> has affected, and how many not. Play counts none.
/// </summary>
public static class LevelLoadConditions
{
    private const string Affected = "AffectedUsers";
    private const string NotAffected = "NonAffectedUsers";

    /// <summary>
    /// Counts the player as not affected, or moves them to the affected. A condition's first player never is.
    /// </summary>
    public static void UpdateLevelLoadConditionsTable(LevelLoadCondition condition, bool shouldUpdateAffectedUsers)
    {
        if (!Gateway.IsOpen)
            return;
        var title = condition.ToString();
        Gateway.Tables.Load(Tables.LevelConditions, new(title))
            .Next(row => row is null
                ? InsertLevelConditionData(title)
                : UpdateLevelAffectedUsers(title, shouldUpdateAffectedUsers))
            .Report(nameof(UpdateLevelLoadConditionsTable));
    }

    // added, not set: two first players at once both count
    private static Answer<Done> InsertLevelConditionData(string title) =>
        Update(title, [Change.Add(Affected, 0), Change.Add(NotAffected)], onlyIf: null, countedUnder: title);

    private static Answer<Done> UpdateLevelAffectedUsers(string title, bool isAffected) => isAffected
        ? Update(title, [Change.Raise(Affected), Change.Raise(NotAffected, -1)], Test.AtLeast(NotAffected, 0), "")
        : Update(title, [Change.Raise(NotAffected)], onlyIf: null, countedUnder: title);

    private static Answer<Done> Update(string title, Change[] changes, Test? onlyIf, string countedUnder) =>
        Gateway.Tables.Update(Tables.LevelConditions, new(title), changes, onlyIf)
            .Do(_ => TuningPreferences.OfflineLevelCondition.Value = countedUnder);
}
