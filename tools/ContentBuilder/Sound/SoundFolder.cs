/*
 * Renders the takes of each sound, or fetches them from the step cache, and writes one audio file
 * a take plus index.tsv. The public Write runs the private one in parallel, one call a sound, and
 * gathers the index lines they return. Save fills a cache entry with the length in seconds ahead
 * of the packed sound, so the private Write has to read them back in that order.
 */
using System.Globalization;
using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>One folder of finished sounds with the index that <c>SoundBank</c> reads.</summary>
internal static class SoundFolder
{
    /// <summary>Renders all sounds side by side and writes them with their index.</summary>
    public static void Write(
        string folder, IReadOnlyList<SoundEntry> entries, SoundFormat format, StepCache cache, ContentReport report)
    {
        Directory.CreateDirectory(folder);
        // AsOrdered keeps the index in the order of the entries, whichever sound is done first.
        var lines = entries.AsParallel().AsOrdered()
            .Select(entry => Write(folder, entry, format, cache, report)).ToList();
        File.WriteAllLines(Path.Combine(folder, "index.tsv"), lines);
    }

    /// <summary>Writes the takes of one sound and returns its line of the index.</summary>
    private static string Write(
        string folder, SoundEntry entry, SoundFormat format, StepCache cache, ContentReport report)
    {
        var line = $"{string.Join('|', entry.Names)}\t{(entry.Loops ? "loop" : entry.Varies ? "vary" : "once")}";
        for (var i = 0; i < entry.Takes.Count; i++)
        {
            // The first take has the bare name and later ones count from 2: step, step#2, step#3.
            var name = i == 0 ? entry.Names[0] : $"{entry.Names[0]}#{i + 1}";
            try
            {
                var take = entry.Takes[i];
                using var made = cache.Get(take.Recipe, file => Save(take.Render(), entry.Loops, format, file));
                var fileName = name + (format == SoundFormat.Ogg ? ".ogg" : ".wav");
                // Reading the length leaves the stream at the packed sound for CopyTo. A take that
                // fails to render throws before this and gets no column.
                line += string.Create(CultureInfo.InvariantCulture, $"\t{fileName}\t{made.ReadDouble():0.####}");
                using var packed = File.Create(Path.Combine(folder, fileName));
                made.BaseStream.CopyTo(packed);
            }
            catch (SourceException fault)
            {
                report.Error(entry.File, entry.Takes[i].Line, $"'{name}': {fault.Message}");
            }
        }
        return line;
    }

    private static void Save(Wave wave, bool loops, SoundFormat format, BinaryWriter file)
    {
        file.Write(wave.Seconds);
        if (format == SoundFormat.Ogg)
            OggWriter.Write(wave, loops, file);
        else
            wave.Save(file, loops);
    }
}
