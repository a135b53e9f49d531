namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>One change of an update. All changes of an update happen together or not at all.</summary>
public sealed record Change(ChangeKind Kind, string Name, Value Value)
{
    public static Change Set(string name, Value value) => new(ChangeKind.Set, name, value);

    public static Change Remove(string name) => new(ChangeKind.Remove, name, default);

    /// <summary>Adds to a counter; a missing row or attribute is made.</summary>
    public static Change Add(string name, decimal amount = 1) => new(ChangeKind.Add, name, amount);

    /// <summary>Adds to a counter that is there; without it the update fails.</summary>
    public static Change Raise(string name, decimal amount = 1) => new(ChangeKind.Raise, name, amount);

    /// <summary>Sets every attribute of a row but its key, which an update must not set.</summary>
    public static IReadOnlyList<Change> SetAll(Table table, Row row) =>
        [.. row.Where(pair => !table.IsKey(pair.Key)).Select(pair => Set(pair.Key, pair.Value))];
}
