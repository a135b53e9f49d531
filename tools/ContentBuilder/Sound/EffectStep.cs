/*
 * Turns the written effects into WAV files in the target's sounds folder. PatchBook reads the
 * source, each effect becomes one entry with its takes, and SoundFolder writes them with the help
 * of the cache. If the report holds an error after reading, nothing is written.
 */
using Marrowbloom.ContentBuilder.Sound.Patches;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>Renders the effects of <c>sounds/sounds.txt</c>. How they are written stands in docs/sound.md.</summary>
internal sealed class EffectStep : IContentStep
{
    public const string Patches = "sounds/sounds.txt";

    public string Name => "sounds";

    public IReadOnlyList<string> Sources => [Patches];

    public StepCache Cache { get; } = new();

    public void Build(string source, string target, ContentReport report)
    {
        var file = Path.Combine(source, Patches);
        var book = PatchBook.Read(file, report);
        if (report.ErrorCount > 0)
            return;
        var entries = book.Effects.Select(effect => MakeEntry(file, effect)).ToList();
        SoundFolder.Write(Path.Combine(target, "sounds"), entries, SoundFormat.Wav, Cache, report);
    }

    /// <summary>
    /// The first take decides whether the whole entry loops. Render is handed over as a delegate
    /// and does not run here.
    /// </summary>
    private static SoundEntry MakeEntry(string file, Effect effect)
    {
        var takes = effect.Takes.Select(take => new SoundTakeSource(take.Line, take.Recipe, take.Render));
        return new(file, effect.Names, effect.Takes[0].Loop > 0, [.. takes]) { Varies = effect.Varies };
    }
}
