using System.Globalization;
using System.Text.RegularExpressions;

namespace Marrowbloom.Workbench;

/// <summary>
/// What stands behind the verb: names that begin with "--", each with at most one value. The verb's usage declares
/// them: no other may be given, and none that it leaves out can be asked for.
/// </summary>
internal sealed partial class Arguments
{
    private readonly HashSet<string> _declared;
    private readonly Dictionary<string, string> _values = [];
    private readonly List<(string Name, string Value)> _all = [];

    public Arguments(IReadOnlyList<string> words, IVerb verb)
    {
        _declared = [.. Option.Matches(verb.Usage).Select(option => option.Value[2..])];
        Words = verb.TakesWords ? [.. words.TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal))] : [];
        for (var i = Words.Length; i < words.Count; i++)
        {
            if (!words[i].StartsWith("--", StringComparison.Ordinal))
                throw new UsageException($"'{words[i]}' belongs to no option");
            var hasValue = i + 1 < words.Count && !words[i + 1].StartsWith("--", StringComparison.Ordinal);
            var name = words[i][2..];
            if (!_declared.Contains(name))
                throw new UsageException($"there is no option --{name}");
            _values[name] = hasValue ? words[++i] : "";
            _all.Add((name, _values[name]));
        }
    }

    /// <summary>What stands before the first option, for a verb that takes such words.</summary>
    public string[] Words { get; }

    [GeneratedRegex("--[a-z][a-z-]*")]
    private static partial Regex Option { get; }

    public bool Has(string name) => _values.ContainsKey(Declared(name));

    public string? Text(string name) => _values.GetValueOrDefault(Declared(name));

    /// <summary>The values of an option that may stand several times.</summary>
    public IEnumerable<string> All(string name)
    {
        Declared(name);
        return _all.Where(one => one.Name == name).Select(one => one.Value);
    }

    public string Needed(string name) =>
        Text(name) is { Length: > 0 } text ? text : throw new UsageException($"--{name} is missing");

    public int Whole(string name, int otherwise) => Read(name, otherwise);

    /// <summary>Numbers with commas between them; none where the option is not given.</summary>
    public int[] Wholes(string name) =>
        [.. (Text(name)?.Split(',') ?? []).Select(text => Parse<int>(name, text))];

    public double Number(string name, double otherwise) => Read(name, otherwise);

    /// <summary>Two numbers with a sign between them, as in "1080x1920", "1-30" or "3,4".</summary>
    public (int First, int Second) Pair(string name, char sign, (int First, int Second) otherwise) =>
        Text(name) is { } text ? Pair(text, sign) : otherwise;

    public static (int First, int Second) Pair(string text, char sign) =>
        text.Split(sign) is [var first, var second]
        && int.TryParse(first, CultureInfo.InvariantCulture, out var one)
        && int.TryParse(second, CultureInfo.InvariantCulture, out var two)
            ? (one, two)
            : throw new UsageException($"'{text}' is not two numbers with '{sign}' between them");

    private string Declared(string name) =>
        _declared.Contains(name) ? name : throw new InvalidOperationException($"the verb's usage lacks --{name}");

    private T Read<T>(string name, T otherwise)
        where T : IParsable<T> => Text(name) is { } text ? Parse<T>(name, text) : otherwise;

    private static T Parse<T>(string name, string text)
        where T : IParsable<T> => T.TryParse(text, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new UsageException($"--{name} {text} is no number");
}
