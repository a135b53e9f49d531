namespace Marrowbloom.ContentBuilder;

/// <summary>
/// One kind of content (art, typeface, sounds, texts, ...): what it reads below <c>content/</c> and how it makes the
/// files that the game loads. The program runs a step only when one of its sources or the code that it runs changed.
/// </summary>
internal interface IContentStep
{
    string Name { get; }

    /// <summary>Files and folders below <c>content/</c> that this step reads.</summary>
    IReadOnlyList<string> Sources { get; }

    /// <summary>Where a step that makes many costly things keeps each of them for its next run.</summary>
    StepCache? Cache => null;

    /// <summary>Reads from <paramref name="source"/> (the content folder) and writes below <paramref name="target"/>.
    /// A broken source is told to <paramref name="report"/> and does not stop the others.</summary>
    void Build(string source, string target, ContentReport report);
}
