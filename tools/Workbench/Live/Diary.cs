using System.Globalization;

namespace Marrowbloom.Workbench.Live;

/// <summary>All that is done and seen in a month, with its time. Two months with the same hash were the same.</summary>
/// <param name="now">The computer's clock.</param>
/// <param name="reader">Hears every line.</param>
internal sealed class Diary(Func<DateTime> now, Action<string>? reader)
{
    public ulong Hash { get; private set; } = 14695981039346656037;

    public SortedDictionary<string, int> Counts { get; } = new(StringComparer.Ordinal);

    public string Time => now().ToString("MM-dd HH:mm:ss.ff", CultureInfo.InvariantCulture);

    public void Note(string line)
    {
        foreach (var letter in line)
            Hash = (Hash ^ letter) * 1099511628211;
        Hash ^= (ulong)now().Ticks;
        Remark(line);
    }

    /// <summary>Notes something of which the report tells how often it happened.</summary>
    public void Count(string what, string details = "")
    {
        Counts[what] = Counts.GetValueOrDefault(what) + 1;
        Note($"{what} {details}");
    }

    /// <summary>For the reader alone: it may name a folder or a secret, which are new each time.</summary>
    public void Remark(string line) => reader?.Invoke($"{Time} {line}");
}
