/*
 * Parses the words of one part into a Part that wraps either a new Layer or a patch looked up by
 * name. Read checks the setting names first, then fetches each value through Get, which falls back
 * to a default when the key is absent. The small readers below each take one notation apart, such
 * as paths, envelopes, tunes and copies, and throw a SourceException for values outside the ranges
 * they check.
 */
using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>Reads one part of a patch: an oscillator or the name of another patch, then its settings.</summary>
internal static class PartReader
{
    /// <summary>
    /// These place a part and fit both oscillators and patches; the keys below shape the sound
    /// itself and fit oscillators only.
    /// </summary>
    private static readonly string[] PlaceKeys = ["at", "t", "v", "up", "rm", "hz", "s", "n", "x"];

    private static readonly string[] LayerKeys =
        ["p", "c", "vib", "r", "i", "dr", "hp", "bp", "lp", "q", "vow", "e", "trem", "pan"];

    public static Part Read(string[] words, Func<string, Patch> find)
    {
        if (words.Length == 0)
            throw new SourceException("a part is missing");
        var isLayer = Layer.Knows(words[0]);
        var keys = SourceText.Settings(words.Skip(1));
        // Checked before anything is built, so a mistyped key is an error and not a setting
        // silently left at its default.
        foreach (var key in keys.Keys)
        {
            if (PlaceKeys.Contains(key) || isLayer && LayerKeys.Contains(key))
                continue;
            throw new SourceException(LayerKeys.Contains(key)
                ? $"'{key}' works on an oscillator, not on '{words[0]}'"
                : $"there is no setting '{key}'");
        }

        return new Part(isLayer ? ReadLayer(words[0], keys) : find(words[0]))
        {
            At = Get(keys, "at", SourceText.Number, 0),
            Stretch = Get(keys, "t", SourceText.Positive, 1),
            Gain = Get(keys, "v", SourceText.Number, 0),
            Up = Get(keys, "up", SourceText.Number, 0),
            Room = Get(keys, "rm", SourceText.Number, 0),
            Brightness = Get(keys, "hz", SourceText.Positive, 1),
            Seed = Get(keys, "s", SourceText.Whole, 0),
            Tune = Get(keys, "n", ReadTune, [new(0, 0, 1)]),
            Copies = Get(keys, "x", ReadCopies, new(1)),
        };
    }

    private static Layer ReadLayer(string oscillator, Dictionary<string, string> keys) => new(oscillator)
    {
        Steps = Get(keys, "p", ReadCurve, new([(0, 0)])),
        Cents = Get(keys, "c", SourceText.Number, 0),
        Vibrato = Get(keys, "vib", ReadWobble, default),
        Ratio = Get(keys, "r", SourceText.Positive, 1),
        Index = Get(keys, "i", ReadCurve, new([(0, 1)])),
        Drive = Get(keys, "dr", SourceText.Positive, 0),
        Filters = [.. ReadFilters(keys)],
        Q = Get(keys, "q", SourceText.Positive, 0.7),
        Vowels = Get(keys, "vow", ReadVowels, []),
        Envelope = Get(keys, "e", ReadEnvelope, Envelope.Usual),
        Tremolo = Get(keys, "trem", ReadWobble, default),
        Pan = Get(keys, "pan", ReadPan, 0),
    };

    public static double ReadPan(string text) =>
        SourceText.Number(text) is >= -1 and <= 1 and var pan
            ? pan
            : throw new SourceException("pan lies between -1 and 1");

    /// <summary>
    /// The default stands only for an absent key; a value that is present but malformed goes to the
    /// reader.
    /// </summary>
    private static T Get<T>(Dictionary<string, string> keys, string key, Func<string, T> read, T missing) =>
        keys.TryGetValue(key, out var text) ? read(text) : missing;

    /// <summary>
    /// The filters work in the order of this table, high-pass, band-pass, low-pass, whatever the
    /// order in the source.
    /// </summary>
    private static IEnumerable<FilterPath> ReadFilters(Dictionary<string, string> keys)
    {
        (string Key, FilterSide Side)[] order =
            [("hp", FilterSide.Above), ("bp", FilterSide.Around), ("lp", FilterSide.Below)];
        foreach (var (key, side) in order)
        {
            if (!keys.TryGetValue(key, out var text))
                continue;
            // One 'n' at the very end makes the whole path multiples of the layer's first pitch:
            // '4n' on a 440 Hz note is 1760 Hz. Brightness then has no part in it.
            var ofPitch = text.EndsWith('n');
            var curve = ReadPath(ofPitch ? text[..^1] : text, SourceText.Positive);
            yield return new FilterPath(side, new Curve(curve), ofPitch);
        }
    }

    private static Curve ReadCurve(string text) => new(ReadPath(text, SourceText.Number));

    private static List<(double Time, char Vowel)> ReadVowels(string text) => ReadPath(text, word =>
        word is [var vowel] && Mouth.Knows(vowel) ? vowel : throw new SourceException($"'{word}' is no vowel"));

    /// <summary>Reads "a>b@.1>c@.3": a value, then others with the seconds by which they are reached.</summary>
    private static List<(double Time, T Value)> ReadPath<T>(string text, Func<string, T> read)
    {
        var points = new List<(double Time, T Value)>();
        foreach (var word in text.Split('>'))
        {
            var point = word.Split('@');
            // The first point stands at time 0 and must not name a time; each later one must.
            // '2>6@.03' gives 2 at 0 s and 6 at 0.03 s.
            if (point.Length != (points.Count == 0 ? 1 : 2))
                throw new SourceException($"'{text}' is no path like 2>6@.03");
            var time = points.Count == 0 ? 0 : SourceText.Number(point[1]);
            // Times must rise strictly, since Curve.At divides by the distance between
            // neighbouring points. That also refuses a second point at 0.
            if (points.Count > 0 && time <= points[^1].Time)
                throw new SourceException($"'{text}' runs back in time");
            points.Add((time, read(point[0])));
        }
        return points;
    }

    private static Wobble ReadWobble(string text)
    {
        // The third number may be left out and is then 0.
        var numbers = SourceText.Numbers(text, 2, 3);
        return new Wobble(numbers[0], numbers[1], numbers.ElementAtOrDefault(2));
    }

    private static Envelope ReadEnvelope(string text)
    {
        // An 'n' in second place means held: it is swapped for 0 so that the numbers can be
        // parsed, and the hold then becomes null. '.01,n,.3' has an attack of 0.01 s, a hold set
        // by the score, a decay of 0.3 s and the usual curve.
        var held = text.Split(',') is [_, "n", ..];
        var numbers = SourceText.Numbers(held ? text.Replace(",n,", ",0,", StringComparison.Ordinal) : text, 3, 4);
        // A decay of 0 is refused because Layer divides by it; an attack or hold of 0 is allowed.
        if (numbers.Any(number => number < 0) || numbers[2] == 0)
            throw new SourceException($"'{text}' is no envelope");
        var curve = numbers.Length > 3 ? numbers[3] : Envelope.Usual.Curve;
        return new Envelope(numbers[0], held ? null : numbers[1], numbers[2], curve);
    }

    /// <summary>
    /// Notes are parted by commas, each a step with an optional time and then an optional stretch:
    /// '7@.4*2' is step 7 at 0.4 s, twice as long. Without a time a note starts at 0, so '0,4,7'
    /// sounds as a chord.
    /// </summary>
    private static List<TuneNote> ReadTune(string text) => [.. text.Split(',').Select(word =>
    {
        var (note, stretch) = (word, 1.0);
        if (word.Split('*') is [var plain, var factor])
            (note, stretch) = (plain, SourceText.Positive(factor));
        return note.Split('@') is [var step, var time]
            ? new TuneNote(SourceText.Number(step), SourceText.Number(time), stretch)
            : new TuneNote(SourceText.Number(note), 0, stretch);
    })];

    /// <summary>
    /// The numbers are count, gap, steps up, gain and spread, the last three optional. '3,.1,2,-6'
    /// gives copies at 0, 0.1 and 0.2 s, raised by 0, 2 and 4 steps, at 0, -6 and -12 dB.
    /// </summary>
    private static Copies ReadCopies(string text)
    {
        var numbers = SourceText.Numbers(text, 2, 5);
        // The count arrives as a double, so fractions are refused here before the cast would cut
        // them off.
        if (numbers[0] is < 1 or > 100 || numbers[0] != Math.Floor(numbers[0]))
            throw new SourceException($"'{text}' begins with no number of copies");
        return new Copies((int)numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3),
            numbers.ElementAtOrDefault(4));
    }
}
