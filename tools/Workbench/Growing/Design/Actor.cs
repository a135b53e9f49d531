namespace Marrowbloom.Workbench.Growing.Design;

/// <summary>
/// Something that can take a part in a motif: an element, jelly, a colour, powers. <c>cast.txt</c> tells its lines.
/// </summary>
internal sealed class Actor(Paragraph text)
{
    public const string Jelly = "jelly";
    public const string Colours = "colours";
    public const string Powers = "powers";
    public const string Teleporter = "teleporter";

    public string Name => text.Title;

    /// <summary>The level that brings it.</summary>
    public int From { get; } = text.Whole("from", 1);

    /// <summary>Its own name and the groups by which motifs call for it.</summary>
    public string[] Groups { get; } = [text.Title, .. text.Words("among"), .. text.All("drop").Select(_ => "droppers")];

    /// <summary>What it is in a legend, from the weakest to the strongest.</summary>
    public string[] Words { get; } = Paragraph.Items(text.Text("is") ?? "", '|');

    public string? Goal { get; } = text.Text("goal");

    public string? GoalWord { get; } = text.Text("goal")?.Split(' ')[^1];

    /// <summary>Its word among the drops, where it can drop in.</summary>
    public string? Drop { get; } = text.Text("drop");

    /// <summary>The kind of goal that a level has when it leads.</summary>
    public string Kind { get; } = text.Text("kind") ?? "element";

    public string[] Lines { get; } = text.All("line");

    public int Least { get; } = text.Whole("least", 3);

    public int Most { get; } = text.Whole("most", 81);

    public int[] MostColours { get; } =
        [.. text.Words("colours").Select(digit => digit[0] - '0').DefaultIfEmpty(5)];

    public string[] Shuns { get; } = text.Words("shuns");

    public string Called { get; } = text.Text("called") ?? text.Title.Replace('-', ' ') + "s";

    public bool IsAmong(string[] groups) => groups.AsSpan().ContainsAny(Groups);

    /// <summary>Two that count for one goal, or that spoil each other, never share a board.</summary>
    public bool Suits(Actor other) => other != this && !IsAmong(other.Shuns) && !other.IsAmong(Shuns)
        && (GoalWord is null || GoalWord != other.GoalWord);

    public override string ToString() => Name;
}
