using System.Globalization;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>One folder of finished sounds with the index that <c>SoundBank</c> reads.</summary>
internal static class SoundFolder
{
    /// <summary>Renders all sounds side by side and writes them with their index.</summary>
    public static void Write(string folder, IReadOnlyList<SoundEntry> entries, ContentReport report)
    {
        Directory.CreateDirectory(folder);
        var lines = entries.AsParallel().AsOrdered().Select(entry => Write(folder, entry, report)).ToList();
        File.WriteAllLines(Path.Combine(folder, "index.tsv"), lines);
    }

    /// <summary>Writes the takes of one sound and returns its line of the index.</summary>
    private static string Write(string folder, SoundEntry entry, ContentReport report)
    {
        var line = $"{string.Join('|', entry.Names)}\t{(entry.Loops ? "loop" : "once")}";
        for (var i = 0; i < entry.Takes.Count; i++)
        {
            var name = i == 0 ? entry.Names[0] : $"{entry.Names[0]}#{i + 1}";
            try
            {
                var wave = entry.Takes[i].Render();
                wave.Save(Path.Combine(folder, name + ".wav"));
                line += string.Create(CultureInfo.InvariantCulture, $"\t{name}.wav\t{wave.Seconds:0.####}");
            }
            catch (SourceException fault)
            {
                report.Error(entry.File, entry.Takes[i].Line, $"'{name}': {fault.Message}");
            }
        }
        return line;
    }
}
