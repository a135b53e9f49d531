using Marrowbloom.Board.Sketches.Books;

namespace Marrowbloom.Workbench.Growing.Design;

/// <summary>All that levels are grown from, as it stands in <c>content/levels/designs</c>.</summary>
internal sealed class Designs(LevelShelf shelf)
{
    public Outline[] Outlines { get; } =
        [.. Paragraph.Read(shelf.Design("outlines")).Select(text => new Outline(text.Word, text.Title, text.Body))];

    public Dictionary<string, Stencil> Stencils { get; } =
        Paragraph.Read(shelf.Design("stencils")).Select(text => new Stencil(text))
            .ToDictionary(stencil => stencil.Name);

    public Actor[] Cast { get; } = [.. Paragraph.Read(shelf.Design("cast")).Select(text => new Actor(text))];

    public Motif[] Motifs { get; } = [.. Paragraph.Read(shelf.Design("motifs")).Select(text => new Motif(text))];

    /// <summary>By the number of their section.</summary>
    public Dictionary<int, Theme> Themes { get; } =
        Paragraph.Read(shelf.Design("themes")).Select(text => new Theme(text)).ToDictionary(theme => theme.Section);

    public Actor this[string name] =>
        Array.Find(Cast, actor => actor.Name == name) ?? throw new UsageException($"\"{name}\" is not in the cast");

    // PERF: asked millions of times when the road is planned
    private HashSet<Actor> Leaders =>
        field ??= [.. Cast.Where(actor => Motifs.Any(motif => !motif.IsCompany && actor.IsAmong(motif.First)))];

    private HashSet<(Actor, Actor)> Partners => field ??=
    [
        .. from actor in Cast
           from lead in Cast
           where actor.Suits(lead) && Motifs.Any(motif =>
               motif.IsCompany ? actor.IsAmong(motif.First) : lead.IsAmong(motif.First) && actor.IsAmong(motif.Second))
           select (actor, lead),
    ];

    public bool CanLead(Actor actor) => Leaders.Contains(actor);

    /// <summary>Whether the one can be in a level that the other leads.</summary>
    public bool CanJoin(Actor actor, Actor lead) => Partners.Contains((actor, lead));
}
