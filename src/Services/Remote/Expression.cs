using Amazon.DynamoDBv2.Model;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Remote;

/// <summary>Gathers the names and values of one request, so that only placeholders stand in its expressions.</summary>
internal sealed class Expression
{
    /// <summary>None while there is none: the service refuses an empty map.</summary>
    public Dictionary<string, string>? Names { get; private set; }

    public Dictionary<string, AttributeValue>? Values { get; private set; }

    public static AttributeValue ToAttribute(Value value) =>
        value.IsNumber ? new() { N = value.Text } : new() { S = value.Text };

    public string Name(string name)
    {
        var place = $"#n{(Names ??= []).Count}";
        Names[place] = name;
        return place;
    }

    public string Value(Value value)
    {
        var place = $":v{(Values ??= []).Count}";
        Values[place] = ToAttribute(value);
        return place;
    }

    public string? Condition(IReadOnlyList<Test> tests) =>
        tests.Count == 0 ? null : string.Join(" AND ", tests.Select(test => $"({Condition(test)})"));

    public string? Update(IReadOnlyList<Change> changes) => changes.Count == 0 ? null : string.Join(
        ' ', changes.Select(Clause).GroupBy(clause => clause.Verb, clause => clause.Text)
            .Select(group => $"{group.Key} {string.Join(", ", group)}"));

    private string Condition(Test test)
    {
        var name = Name(test.Name);
        var missing = $"attribute_not_exists({name})";
        var sign = test.Kind switch
        {
            TestKind.Equal => "=",
            TestKind.Less => "<",
            TestKind.AtMost => "<=",
            TestKind.Greater => ">",
            TestKind.AtLeast => ">=",
            _ => null,
        };
        return sign is null ? missing : $"{name} {sign} {Value(test.Value)}{(test.OrMissing ? $" OR {missing}" : "")}";
    }

    private (string Verb, string Text) Clause(Change change)
    {
        var name = Name(change.Name);
        return change.Kind switch
        {
            ChangeKind.Set => ("SET", $"{name} = {Value(change.Value)}"),
            ChangeKind.Raise => ("SET", $"{name} = {name} + {Value(change.Value)}"),
            ChangeKind.Add => ("ADD", $"{name} {Value(change.Value)}"),
            _ => ("REMOVE", name),
        };
    }
}
