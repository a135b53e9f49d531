using Marrowbloom.Workbench.Growing.Design;

namespace Marrowbloom.Workbench.Growing.Planning;

/// <summary>What a level is to be made of: an outline, the one whose idea it shows, and its company.</summary>
internal sealed record Brief(Outline Outline, Actor Lead, Actor[] Company)
{
    /// <summary>What a level asks for at most; a picture of a theme may ask for one thing more.</summary>
    public const int MostGoals = 3;

    /// <summary>The idea of a section's theme, where the outline shows how it is to be painted.</summary>
    public Motif? Idea { get; init; }

    /// <summary>One of a theme's pictures, with nobody who doesn't belong to it.</summary>
    public static Brief Of(Theme theme, Outline picture, Designs designs) => new(picture, designs[theme.Lead],
        [designs[theme.Partner], .. designs.Cast.Where(actor => actor.Name == theme.Guest)])
    {
        Idea = theme.Idea,
    };

    /// <summary>The same on a ground of one colour, where it has two: far more such boards can be won.</summary>
    public Brief? Calmer => Outline.Calmer is { } calmer ? this with { Outline = calmer } : null;

    /// <summary>
    /// The same without those who would ask for such goals; another of the company leads then, or colours do. A theme's
    /// picture keeps who belongs to it.
    /// </summary>
    public Brief Without(HashSet<string> goals, Designs designs)
    {
        var others = Actors.Where(actor => actor.GoalWord is null || !goals.Contains(actor.GoalWord)).ToList();
        if (Idea is not null || others.Count == Company.Length + 1)
            return this;
        var lead = others.Find(designs.CanLead) ?? designs[Actor.Colours];
        return this with { Lead = lead, Company = [.. others.Where(actor => designs.CanJoin(actor, lead))] };
    }

    public IEnumerable<Actor> Actors => Company.Prepend(Lead);

    /// <summary>
    /// Equal for two levels that a player would take for the same. What is drawn looks like nothing else.
    /// </summary>
    public string Likeness => $"{Outline.Name}{(Idea is null ? "" : ", drawn")}: "
        + string.Join(' ', Actors.Select(actor => actor.Name).Order(StringComparer.Ordinal));
}
