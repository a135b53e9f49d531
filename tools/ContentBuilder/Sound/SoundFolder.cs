using System.Globalization;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>One folder of finished sounds with the index that <c>SoundBank</c> reads.</summary>
internal static class SoundFolder
{
    /// <summary>Renders all sounds side by side and writes them with their index.</summary>
    public static void Write(string folder, IReadOnlyList<SoundEntry> entries, ContentReport report)
    {
        Directory.CreateDirectory(folder);
        var lines = entries.AsParallel().AsOrdered().Select(entry =>
        {
            var cells = new List<string> { string.Join('|', entry.Names), entry.Loops ? "loop" : "once", entry.Family };
            foreach (var take in entry.Takes)
            {
                var name = cells.Count == 3 ? entry.Names[0] : $"{entry.Names[0]}#{cells.Count / 2}";
                try
                {
                    var wave = take.Render();
                    wave.Save(Path.Combine(folder, name + ".wav"));
                    cells.AddRange([name + ".wav", wave.Seconds.ToString("0.####", CultureInfo.InvariantCulture)]);
                }
                catch (SourceException fault)
                {
                    report.Error(entry.File, take.Line, $"'{name}': {fault.Message}");
                }
            }
            return string.Join('\t', cells);
        }).ToList();
        File.WriteAllLines(Path.Combine(folder, "index.tsv"), lines);
    }
}
