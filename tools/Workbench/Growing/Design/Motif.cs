namespace Marrowbloom.Workbench.Growing.Design;

/// <summary>
/// One idea for a board: who can take its parts, and where each is painted. <c>motifs.txt</c> tells its lines.
/// </summary>
internal sealed class Motif(Paragraph text)
{
    /// <summary>A sentence for the head of the sketch.</summary>
    public string Idea => text.Title;

    /// <summary>It is painted beside the idea of a level, on the cells that this has left free.</summary>
    public bool IsCompany => text.Word == "company";

    /// <summary>Who can be A.</summary>
    public string[] First { get; } = text.Words("A");

    /// <summary>Who can be B; nobody where it has one part only.</summary>
    public string[] Second { get; } = text.Words("B");

    /// <summary>Who is painted where, in this order; of several places one is drawn by lot.</summary>
    public (string Who, string[] Places)[] Strokes { get; } = [.. text.All("paint").Select(stroke =>
        stroke.Split(" on ", 2) is [var who, var where] ? (who, Paragraph.Items(where, '|'))
            : throw new UsageException($"\"{stroke}\" does not say who is painted on what"))];

    public string[] Lines { get; } = text.All("line");

    /// <summary>What A is asked for here, in place of its usual goal.</summary>
    public string? Goal { get; } = text.Text("goal");

    /// <summary>Whether it was made for just these two, and not for all of their kind.</summary>
    public bool IsMeeting(Actor lead, List<Actor> company) =>
        First.Contains(lead.Name) && company.Exists(actor => Second.Contains(actor.Name));
}
