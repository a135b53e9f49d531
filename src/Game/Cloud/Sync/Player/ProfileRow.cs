using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>
/// The player's row in the cloud. Areas that keep something in it supply their values and listen here.
/// </summary>
public sealed class ProfileRow
{
    private readonly Dictionary<string, ProfileAttribute> _attributes =
        UsersProfileData.Attributes.ToDictionary(attribute => attribute.Name);

    /// <summary>A sync has merged the row, and the device holds the result. Not told of a row that it made.</summary>
    public Signal<(Row Row, ProfileMerge Merge)> Merged { get; } = new();

    /// <summary>The row was read: by a merge, and before every whole update.</summary>
    public Signal<Row> Read { get; } = new();

    /// <summary>Says what is written to one of the row's attributes, at its making and at every update.</summary>
    public void Supply(string attribute, Func<Value?> value) => Supply(attribute, value, _ => value());

    /// <param name="attribute">One of the row's.</param>
    /// <param name="insert">Its value in a new row.</param>
    /// <param name="update">Its next value, given the stored row; none: it stays.</param>
    public void Supply(string attribute, Func<Value?> insert, Func<Row, Value?> update) =>
        _attributes[attribute] = _attributes[attribute] with { Insert = insert, Update = update };

    internal Row New() => Make(attribute => attribute.Insert());

    internal Row Updated(Row stored) => Make(attribute => attribute.Update(stored));

    internal void Adopt(Row row)
    {
        foreach (var attribute in _attributes.Values)
            attribute.Adopt?.Invoke(row);
    }

    private Row Make(Func<ProfileAttribute, Value?> rule)
    {
        var row = new Row();
        foreach (var attribute in _attributes.Values)
            row[attribute.Name] = rule(attribute);
        return row;
    }
}
