/*
 * Renders the scores in the music folder to Ogg files, with instruments taken from the same patch
 * file that the effects use. Build reads the scores in ordinal order, gathers their pieces as
 * entries, checks the names across files and only then hands everything to SoundFolder.
 */
using Marrowbloom.ContentBuilder.Sound.Patches;
using Marrowbloom.ContentBuilder.Sound.Scores;
using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>Plays the scores of <c>music</c> with the band from the effects' building blocks.</summary>
internal sealed class MusicStep : IContentStep
{
    public string Name => "music";

    public IReadOnlyList<string> Sources => ["music", EffectStep.Patches];

    public StepCache Cache { get; } = new();

    public void Build(string source, string target, ContentReport report)
    {
        // faults of the patches themselves are told once, by the effects' own step
        var band = PatchBook.Read(Path.Combine(source, EffectStep.Patches), new ContentReport());
        var entries = new List<SoundEntry>();
        foreach (var file in Directory.GetFiles(Path.Combine(source, "music"), "*.txt").Order(StringComparer.Ordinal))
        {
            var score = Score.Read(file, band, report);
            // The recipe joins the whole score file with its parts' patches, so a change to either
            // gives each piece of that score a new recipe.
            var recipe = File.ReadAllText(file) + string.Concat(score.Parts.Select(part => part.Patch.Recipe));
            entries.AddRange(score.Pieces.Select(piece =>
                new SoundEntry(file, piece.Names, piece.Loops, Takes(score, piece, recipe))));
        }

        // Names must differ by more than case, even between files: 'Town' and 'town' clash.
        var known = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var entry in entries)
            foreach (var name in entry.Names)
                if (!known.Add(name))
                    report.Error(entry.File, entry.Takes[0].Line, $"another piece is called '{name}'");
        if (report.ErrorCount > 0)
            return;
        SoundFolder.Write(Path.Combine(target, "music"), entries, SoundFormat.Ogg, Cache, report);
    }

    /// <summary>
    /// The takes of a piece share one Lazy, so the band plays once, when the first take is
    /// rendered, and each take picks its stretch by index. Name and index keep their recipes apart.
    /// </summary>
    private static IReadOnlyList<SoundTakeSource> Takes(Score score, Piece piece, string recipe)
    {
        var stretches = new Lazy<IReadOnlyList<Wave>>(new Band(score, piece).Play);
        return [.. piece.Openings.Select((_, i) =>
            new SoundTakeSource(piece.Line, $"{recipe}{piece.Names[0]}#{i}", () => stretches.Value[i]))];
    }
}
