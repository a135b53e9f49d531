using System.Xml.Linq;
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Sketches;

/// <summary>The document that a sketch is turned into, while the kinds write their settings.</summary>
internal sealed class SketchWriter
{
    public XElement Level { get; } = new("Level");

    /// <summary>What the sketch asks for, each with its count if it names one.</summary>
    public Dictionary<GoalKind, int?> Goals { get; } = [];

    /// <summary>Writes a setting in place of any of that name. "Group/Name" stands in a group.</summary>
    public void Set(string path, object value)
    {
        var (group, name) = Find(path);
        group.Elements(name).Remove();
        group.Add(new XElement(name, value));
    }

    /// <summary>Writes one more setting of that name.</summary>
    public void Add(string path, object value)
    {
        var (group, name) = Find(path);
        group.Add(new XElement(name, value));
    }

    /// <summary>Makes a list one item longer.</summary>
    public void Append(string name, object item) =>
        Set(name, Level.Element(name) is { } list ? $"{list.Value},{item}" : item);

    /// <summary>Writes a list, unless it is empty.</summary>
    public void List<T>(string path, IEnumerable<T> items, char separator = ',')
    {
        if (items.ToList() is [_, ..] list)
            Set(path, string.Join(separator, list));
    }

    /// <summary>Lets each order without a count ask for all that the finished level holds.</summary>
    public void CountOrders()
    {
        var orders = Goals.Where(goal => goal.Key.IsOrder).ToList();
        if (orders.All(order => order.Value is not null))
            return;
        var level = LevelReader.Read(Level.ToString(SaveOptions.DisableFormatting));
        List("Orders/Counts", orders.Select(order => order.Value ?? GoalReader.Amount(order.Key, level)));
    }

    public void Anchors(string rows, string columns, IReadOnlyList<Drawn> drawn)
    {
        List(rows, drawn.Select(one => one.Anchor.Row));
        List(columns, drawn.Select(one => one.Anchor.Column));
    }

    /// <summary>Writes the words after each form's own into these settings, the first into the first.</summary>
    public void Each(IReadOnlyList<ElementSetting> settings, IReadOnlyList<Drawn> drawn)
    {
        if (drawn.FirstOrDefault(one => one.Words.Count > settings.Count) is { } wordy)
            throw new LevelRefusedException(
                $"\"{wordy.Form}\" takes {settings.Count} more words, not {wordy.Words.Count}");
        foreach (var (place, setting) in settings.Index())
        {
            if (drawn.All(one => one.Words.Count <= place))
                continue;
            var entries = drawn.Select(one => one.Word(place, setting.Usual));
            if (setting.HasGroups)
                List(setting.Name, entries.Select(entry => entry.Replace('/', ',')), ';');
            else
                List(setting.Name, entries);
        }
    }

    private (XElement Group, string Name) Find(string path)
    {
        if (path.Split('/') is not [var groupName, var name])
            return (Level, path);
        if (Level.Element(groupName) is not { } group)
            Level.Add(group = new(groupName));
        return (group, name);
    }
}
