/*
 * Reads a score line by line into parts, sections and pieces, which Band then plays. Names are
 * looked up as soon as they are met, so a part must stand above the lines and pieces that use it,
 * and a section above its pieces. Lines for parts go into the section whose head was read last. A
 * fault costs only the line it stands in, is reported, and does not stop the reading.
 */
using Marrowbloom.ContentBuilder.Sound.Patches;

namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>One file of <c>content/music</c>: a band, its sections, and the pieces made of them.</summary>
internal sealed class Score
{
    private readonly PatchBook _band;
    private readonly Dictionary<string, Section> _sections = [];
    private readonly List<ScorePart> _parts = [];
    private readonly List<Piece> _pieces = [];
    /// <summary>
    /// Copied into a piece when its line is read, so a later tempo line affects only the pieces
    /// below it. Beats, swing and level belong to the whole score instead, and their last value
    /// holds.
    /// </summary>
    private double _tempo = 100;
    /// <summary>
    /// The section that takes the lines being read; null before the first head and after a broken
    /// one.
    /// </summary>
    private Section? _section;

    private Score(PatchBook band) => _band = band;

    public IReadOnlyList<ScorePart> Parts => _parts;

    public IReadOnlyList<Piece> Pieces => _pieces;

    /// <summary>Beats a bar.</summary>
    public int Beats { get; private set; } = 4;

    /// <summary>How many beats late the words half-way between beats come.</summary>
    public double Swing { get; private set; }

    /// <summary>What the ear hears over a whole piece, in dB.</summary>
    public double Level { get; private set; } = -30;

    public static Score Read(string file, PatchBook band, ContentReport report)
    {
        var score = new Score(band);
        foreach (var (number, text) in SourceText.Lines(file))
        {
            try
            {
                score.ReadLine(number, text);
            }
            catch (SourceException fault)
            {
                report.Error(file, number, fault.Message);
            }
        }
        return score;
    }

    private void ReadLine(int number, string text)
    {
        var words = SourceText.Words(text);
        // The order of the cases matters: a part line holds a colon too and must be caught before
        // the test for a piece. A setting with too many words matches no case here and ends up as
        // a line for a part of that name.
        switch (words)
        {
            case ["tempo", var value]: _tempo = SourceText.Positive(value); break;
            case ["beats", var value]: Beats = ReadBeats(value); break;
            case ["swing", var value]: Swing = SourceText.Number(value); break;
            case ["level", var value]: Level = SourceText.Number(value); break;
            case ["part", ..]: _parts.Add(ReadPart(text["part".Length..])); break;
            default:
                if (text[0] == '[')
                    ReadSection(text);
                else if (text.Contains(':'))
                    _pieces.Add(ReadPiece(number, text));
                else
                    ReadLine(words[0], text[words[0].Length..]);
                break;
        }
    }

    private static int ReadBeats(string text) =>
        SourceText.Whole(text) is > 0 and var beats ? beats : throw new SourceException("a bar has at least one beat");

    private ScorePart ReadPart(string text)
    {
        if (SourceText.Parts(text, ':') is not [var settings, var patch]
            || SourceText.Words(settings) is not [var name, ..])
            throw new SourceException("a part is written: part name settings : patch");
        if (_parts.Any(known => known.Name == name))
            throw new SourceException($"there are two parts '{name}'");
        // The patch is looked up before the settings are read, and the part joins the list only
        // when all of them are valid.
        var part = new ScorePart(name, _band.Find(patch));
        foreach (var (key, value) in SourceText.Settings(SourceText.Words(settings).Skip(1)))
        {
            // "pick=F3" alone sets both Pick and Low to -12, so chords of several tones have an
            // octave as well. With "low=F2" before it, Low stays at -24; a "low" after it replaces
            // the value.
            part = key switch
            {
                "v" => part with { Gain = SourceText.Number(value) },
                "pan" => part with { Pan = PartReader.ReadPan(value) },
                "rm" => part with { Room = SourceText.Number(value) },
                "low" => part with { Low = Note.Read(value) },
                "pick" => part with { Pick = Note.Read(value), Low = part.Low ?? Note.Read(value) },
                "strum" => part with { Strum = SourceText.Number(value) },
                _ => throw new SourceException($"there is no setting '{key}'"),
            };
        }
        return part;
    }

    /// <summary>Reads "[B = A] F | Gm7 C7": a section with chords of its own or, without any, the other's.</summary>
    private void ReadSection(string text)
    {
        _section = null;    // lines below a broken head must not fall into the section before
        var end = text.IndexOf(']');
        if (end < 0)
            throw new SourceException("']' is missing");
        var head = SourceText.Parts(text[1..end], '=');
        var like = head.Length > 1 ? FindSection(head[1]) : null;
        var chords = text[(end + 1)..].Trim();
        if (chords == "" && like == null)
            throw new SourceException("a section needs chords");
        // The bars may be shared with the other section, but the table of lines is copied, so
        // lines written below this head replace the inherited ones without changing the section
        // they came from. With neither chords nor a model the check above has thrown, which is why
        // like can't be null here.
        var section = new Section(chords == "" ? like!.Bars : ReadChords(chords))
        {
            Lines = new(like?.Lines ?? []),
        };
        // If the name is taken, the section in hand stays null, and the lines below are reported
        // rather than added to the older section.
        if (!_sections.TryAdd(head[0], section))
            throw new SourceException($"there are two sections '{head[0]}'");
        _section = section;
    }

    private static List<Chord[]> ReadChords(string text)
    {
        Chord? last = null;
        // A '-' repeats the chord before it, even across a bar line: "F - C7 | -" gives F, F, C7
        // and then C7. As chords share their bar equally, F fills two thirds of the first. A '-'
        // at the very start has nothing to repeat and fails as a chord.
        return [.. SourceText.Parts(text, '|').Select(bar => SourceText.Words(bar) is { Length: > 0 } words
            ? words.Select(word => last = word == "-" && last != null ? last : Chord.Read(word)).ToArray()
            : throw new SourceException("a bar has no chord"))];
    }

    private void ReadLine(string name, string text)
    {
        var part = FindPart(name);
        var bars = SourceText.Parts(text, '|')
            .Select(bar => SourceText.Words(bar).Select(Word.Read).ToArray()).ToList();
        if (bars.Any(bar => bar.Length == 0))
            throw new SourceException("a bar is empty");
        // Without this check, Tone.In would quietly count from 0, which is F4.
        if (part.Low == null && bars.Any(bar => bar.Any(word => word.Tones.Any(tone => tone.OfChord != null))))
            throw new SourceException($"'{name}' plays tones of the chord, so its part needs 'low'");
        if (_section == null)
            throw new SourceException("this line stands in no section");
        // Sets rather than adds, because a section made like another may already hold a line for
        // this part.
        _section.Lines[name] = bars;
    }

    private Piece ReadPiece(int number, string text)
    {
        var colon = text.IndexOf(':');
        // The form stays empty here and is put in at the end, once all words are read and checked.
        var piece = new Piece(SourceText.Parts(text[..colon], ','), [], number) { Tempo = _tempo };
        var muted = new HashSet<string>();
        var form = new List<Section>();
        var openings = new List<int> { 0 };
        // Special words are tested before section names, so a section called "once", or one whose
        // name begins with '-', can't be played.
        foreach (var word in SourceText.Words(text[(colon + 1)..]))
        {
            if (word == "once")
                piece = piece with { Loops = false };
            else if (word.StartsWith("len=", StringComparison.Ordinal))
                piece = piece with { Length = SourceText.Positive(word[4..]) };
            else if (word.StartsWith("tempo=", StringComparison.Ordinal))
                piece = piece with { Tempo = SourceText.Positive(word[6..]) };
            else if (word == "/")
                openings.Add(form.Count);
            else if (word[0] == '-')
                muted.Add(FindPart(word[1..]).Name);
            else
                form.Add(FindSection(word));
        }
        if (form.Count == 0)
            throw new SourceException("the piece plays no section");
        // "/ A" gives 0, 0 and "A / / B" gives 0, 1, 1, both caught as doubles; "A B /" gives 0,
        // 2, caught because the form has two sections. What passes rises strictly, so Band cuts no
        // empty stretch.
        if (openings.Distinct().Count() < openings.Count || openings[^1] == form.Count)
            throw new SourceException("a '/' stands between two sections");
        if (openings.Count > 1 && !piece.Loops)
            throw new SourceException("only a loop can begin in several places");
        return piece with { Muted = muted, Form = form, Openings = openings };
    }

    private ScorePart FindPart(string name) =>
        _parts.Find(part => part.Name == name) ?? throw new SourceException($"there is no part '{name}'");

    /// <summary>
    /// Also used while a head is read, before the new section is stored, so a section can't be
    /// modelled on itself.
    /// </summary>
    private Section FindSection(string name) =>
        _sections.TryGetValue(name, out var section)
            ? section
            : throw new SourceException($"no section above is called '{name}'");
}
