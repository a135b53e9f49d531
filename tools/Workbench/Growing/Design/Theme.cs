using System.Globalization;

namespace Marrowbloom.Workbench.Growing.Design;

/// <summary>
/// The face of a section: a family of pictures, one or two elements in the lead, and an idea that grows over five
/// levels. <c>themes.txt</c> tells its lines.
/// </summary>
internal sealed class Theme
{
    public const int Steps = 5;

    private const string UsualThreads = "yellow orange on blue purple";

    public Theme(Paragraph text)
    {
        var (section, name) = text.Title.Split(' ', 2) is [var number, var title] ? (number, title) : (text.Title, "");
        (Section, Name) = (int.Parse(section, CultureInfo.InvariantCulture), name);
        (Lead, Partner, Guest) = (text.Text("lead")!, text.Text("partner")!, text.Text("guest"));
        Also = Paragraph.Items(text.Text("also") ?? "", ',');
        Idea = new(new([$"theme {text.Text("idea")}", $"A {Lead}", $"B {Partner}",
            .. text.All("line").Select(line => $"line {line}"), "paint A on marks | marks | marks & checks",
            "paint B on trim | trim | trim & checks | trim & posts | trim & stripes",
            .. text.All("guest").Select(guest => $"paint {guest} on guests")]));

        var names = Paragraph.Items(text.Text("steps") ?? "", ',');
        var rows = text.Body[^Outline.Most..].Select(row => Paragraph.Items(row)).ToList();
        if (names.Length != Steps || rows.Exists(row => row.Length != Steps))
            throw new UsageException($"section {section} has no {Steps} pictures side by side");

        // what names no picture is for all others
        var threads = text.All("threads").Select(line => line.Split(':'))
            .SelectMany(line => line is [var some, var own]
                ? Paragraph.Items(some, ',').Select(picture => (picture, own)) : [("", line[0])])
            .ToDictionary();
        threads.TryAdd("", UsualThreads);
        if (threads.Keys.Except(names).FirstOrDefault(picture => picture.Length > 0) is { } stranger)
            throw new UsageException($"section {section} has no picture called {stranger}");

        Pictures = [.. names.Select((picture, i) =>
            new Outline(Outline.Picture, picture, Outline.Trimmed([.. rows.Select(row => row[i])]))
            {
                Threads = [.. threads.GetValueOrDefault(picture, threads[""]).Split(" on ")
                    .SelectMany(colours => Paragraph.Items(colours))],
            })];
    }

    public int Section { get; }

    public string Name { get; }

    public string Lead { get; }

    public string Partner { get; }

    /// <summary>A third one, who stands in the pictures only.</summary>
    public string? Guest { get; }

    /// <summary>Paints them where the pictures show them, or some of them where all would leave no room.</summary>
    public Motif Idea { get; }

    /// <summary>One for each step; the last is the showpiece.</summary>
    public Outline[] Pictures { get; }

    /// <summary>The names of other outlines of the family.</summary>
    public string[] Also { get; }

    public bool IsLedBy(Actor actor) => actor.Name == Lead || actor.Name == Partner;
}
