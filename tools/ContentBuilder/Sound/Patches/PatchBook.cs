/*
 * Turns a text file into named patches and a list of effects, one line at a time. The marks '[',
 * ':' and '=' decide whether a line is a family head, an effect or a block, and ReadPatch builds
 * the sound for the last two. It finds other patches among those already stored, so the order of
 * lines matters. A faulty line is reported and left out, and reading goes on.
 */
namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>
/// Everything that <c>sounds.txt</c> holds: building blocks, which are also the band that plays the scores, and the
/// effects. A name can be used only below the line that makes it, so no patch can hold itself.
/// </summary>
internal sealed class PatchBook
{
    private const string Vary = "vary ";

    /// <summary>
    /// Holds blocks and the first name of an effect, with case told apart, unlike the table of
    /// effect names below.
    /// </summary>
    private readonly Dictionary<string, Patch> _patches = [];
    private readonly Dictionary<string, Effect> _names = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<Effect> _effects = [];
    /// <summary>
    /// Set by the latest family head and added to the effects below it; null until there is one.
    /// </summary>
    private double? _familyLoudness;

    public IReadOnlyList<Effect> Effects => _effects;

    public static PatchBook Read(string file, ContentReport report)
    {
        var book = new PatchBook();
        foreach (var (number, text) in SourceText.Lines(file))
        {
            try
            {
                book.ReadLine(number, text);
            }
            catch (SourceException fault)
            {
                report.Error(file, number, fault.Message);
            }
        }
        return book;
    }

    /// <summary>The patch of a block or of an effect's first take.</summary>
    public Patch Find(string name) =>
        _patches.TryGetValue(name, out var patch)
            ? patch
            : throw new SourceException($"nothing above is called '{name}'");

    private void ReadLine(int number, string text)
    {
        if (text[0] == '[')
        {
            if (SourceText.Words(text.Trim('[', ']')) is not [_, var loudness])
                throw new SourceException("a family is written [name loudness]");
            _familyLoudness = SourceText.Number(loudness);
            return;
        }

        // The colon is tested before '=', since an effect can hold both, as in "rain: loop=2
        // drops".
        var colon = text.IndexOf(':');
        if (colon >= 0)
        {
            ReadEffect(number, SourceText.Parts(text[..colon], ','), text[(colon + 1)..].Trim());
            return;
        }

        var equals = text.IndexOf('=');
        if (equals < 0)
            throw new SourceException("this is neither a block (name = ...) nor an effect (name: ...)");
        Name(text[..equals].Trim(), ReadPatch(text[(equals + 1)..]));
    }

    private void ReadEffect(int number, string[] names, string text)
    {
        var loudness = _familyLoudness ?? throw new SourceException("an effect needs a family above it");
        double? own = null;
        // "-3 loop=2 drops" gives -3 and leaves "loop=2 drops". The trim matters, because the next
        // test looks at the very start of the text.
        if (text.Length > 1 && text[0] is '+' or '-' && text.IndexOf(' ') is > 0 and var blank)
            (own, text) = (SourceText.Number(text[..blank]), text[blank..].Trim());
        var loop = 0.0;
        if (text.StartsWith("loop=", StringComparison.Ordinal) && text.IndexOf(' ') is > 0 and var end)
            (loop, text) = (SourceText.Positive(text["loop=".Length..end]), text[end..]);
        var varies = text.StartsWith(Vary, StringComparison.Ordinal);
        if (varies)
            text = text[Vary.Length..];
        var patch = ReadPatch(text);

        if (names is [var further] && further.Split('#') is [var first, var take])
        {
            if (!_names.TryGetValue(first, out var known))
                throw new SourceException($"'{first}' has no first take above");
            // While one take is known, only #2 is accepted, so a take's number is its place in the
            // list plus one.
            if (SourceText.Whole(take) != known.Takes.Count + 1)
                throw new SourceException($"the next take of '{first}' is #{known.Takes.Count + 1}");
            if (loop > 0 || known.Takes[0].Loop > 0)
                throw new SourceException("a loop has one take");
            if (varies)
                throw new SourceException("'vary' stands before the first take");
            // In a family at -20, a first take with "-3" lies at -23. A further take without a
            // number of its own takes over that -23, while "+1" counts from the family in force
            // and gives -19.
            known.Takes.Add(new(patch, own is { } db ? loudness + db : known.Takes[0].Loudness, 0, number));
            return;
        }

        // names that differ only in case are one sound
        var effect = new Effect([.. names.Distinct(StringComparer.OrdinalIgnoreCase)]) { Varies = varies };
        // All names are checked before one is stored, so a refused effect leaves both tables as
        // they were.
        foreach (var name in effect.Names)
        {
            if (name == "" || name.IndexOfAny(['/', '\\', '|', '\t', '#', '"', '<', '>', '?', '*']) >= 0)
                throw new SourceException($"'{name}' can't be a name");
            if (_names.ContainsKey(name))
                throw new SourceException($"'{name}' stands above already");
        }
        Name(names[0], patch);
        foreach (var name in effect.Names)
            _names.Add(name, effect);
        effect.Takes.Add(new(patch, loudness + (own ?? 0), loop, number));
        _effects.Add(effect);
    }

    private void Name(string name, Patch patch)
    {
        if (name == "" || Layer.Knows(name))
            throw new SourceException($"'{name}' can't be a name");
        if (!_patches.TryAdd(name, patch))
            throw new SourceException($"'{name}' stands above already");
    }

    private Patch ReadPatch(string text)
    {
        // The blanks belong to the separator, so a "+3" inside a part is not torn off.
        var parts = text.Split(" + ").Select(SourceText.Words).ToList();
        // Only the first word of a part is looked up; an unknown one gives null, which adds
        // nothing to the text that is hashed. With the recipes inside the hash, an edit to a block
        // also changes the recipe of patches built on it.
        var within = parts.Select(words => _patches.GetValueOrDefault(words.FirstOrDefault(""))?.Recipe);
        return new(
            [.. parts.Select(words => PartReader.Read(words, Find))], StepCache.Hash(text + string.Concat(within)));
    }
}
