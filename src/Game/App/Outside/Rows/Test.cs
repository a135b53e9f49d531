namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>
/// The condition of an update, or one of a scan's. A comparison with a missing attribute, or of a text with a number,
/// does not hold.
/// </summary>
public sealed record Test(string Name, TestKind Kind, Value Value)
{
    /// <summary>Lets a comparison hold also where the attribute, or the whole row, is missing.</summary>
    public bool OrMissing { get; init; }

    /// <summary>Asked of the hash key, it holds only where there is no such row yet.</summary>
    public static Test Missing(string name) => new(name, TestKind.Missing, default);

    public static Test Equal(string name, Value value) => new(name, TestKind.Equal, value);

    public static Test Less(string name, Value value) => new(name, TestKind.Less, value);

    public static Test AtMost(string name, Value value) => new(name, TestKind.AtMost, value);

    public static Test Greater(string name, Value value) => new(name, TestKind.Greater, value);

    public static Test AtLeast(string name, Value value) => new(name, TestKind.AtLeast, value);

    public bool HoldsFor(Row? row)
    {
        if (row?[Name] is not { } stored)
            return Kind == TestKind.Missing || OrMissing;
        var order = stored.CompareTo(Value);
        return stored.IsNumber == Value.IsNumber && Kind switch
        {
            TestKind.Equal => order == 0,
            TestKind.Less => order < 0,
            TestKind.AtMost => order <= 0,
            TestKind.Greater => order > 0,
            TestKind.AtLeast => order >= 0,
            _ => false,
        };
    }
}
