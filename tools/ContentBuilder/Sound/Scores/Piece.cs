namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>One file made of a score.</summary>
/// <param name="Names">Its names; the file is called after the first.</param>
/// <param name="Form">The sections in the order in which they are played.</param>
/// <param name="Line">Where it stands in the source.</param>
internal sealed record Piece(IReadOnlyList<string> Names, IReadOnlyList<Section> Form, int Line)
{
    /// <summary>Beats a minute.</summary>
    public double Tempo { get; init; }

    public IReadOnlySet<string> Muted { get; init; } = new HashSet<string>();

    public bool Loops { get; init; } = true;

    /// <summary>
    /// The places in the form at which a file of its own begins. Such a loop is heard from another of them each time.
    /// </summary>
    public IReadOnlyList<int> Openings { get; init; } = [0];

    /// <summary>Seconds after which it is cut, or null.</summary>
    public double? Length { get; init; }
}
