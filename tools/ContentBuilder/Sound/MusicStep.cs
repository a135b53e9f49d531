using Marrowbloom.ContentBuilder.Sound.Patches;
using Marrowbloom.ContentBuilder.Sound.Scores;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>Plays the scores of <c>music</c> with the band from the effects' building blocks.</summary>
internal sealed class MusicStep : IContentStep
{
    public string Name => "music";

    public IReadOnlyList<string> Sources => ["music", EffectStep.Patches];

    public void Build(string source, string target, ContentReport report)
    {
        // faults of the patches themselves are told once, by the effects' own step
        var band = PatchBook.Read(Path.Combine(source, EffectStep.Patches), new ContentReport());
        var entries = new List<SoundEntry>();
        foreach (var file in Directory.GetFiles(Path.Combine(source, "music"), "*.txt").Order(StringComparer.Ordinal))
        {
            var score = Score.Read(file, band, report);
            entries.AddRange(score.Pieces.Select(piece => new SoundEntry(file, piece.Names, "music", piece.Loops,
                [new SoundTakeSource(piece.Line, () => new Band(score, piece).Play())])));
        }

        foreach (var name in entries.SelectMany(entry => entry.Names).GroupBy(name => name, StringComparer.OrdinalIgnoreCase))
            if (name.Count() > 1) report.Error(Path.Combine(source, "music"), 0, $"two pieces are called '{name.Key}'");
        if (report.ErrorCount > 0) return;
        SoundFolder.Write(Path.Combine(target, "music"), entries, report);
    }
}
