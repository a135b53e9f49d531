/*
 * Plays an inner layer or patch once for each note of its tune and each copy of that note. Each
 * time it passes on a placement made from the outer one and its own settings, so nested parts add
 * up: times, steps and dB are summed, stretch and brightness multiplied.
 */
using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>A layer or a patch as it stands in another: moved, turned up, played as a tune or many times.</summary>
internal sealed class Part(IPlayable inner) : IPlayable
{
    public double At { get; init; }

    public double Stretch { get; init; } = 1;

    public double Gain { get; init; }

    public double Up { get; init; }

    public double Room { get; init; }

    public double Brightness { get; init; } = 1;

    public int Seed { get; init; }

    public IReadOnlyList<TuneNote> Tune { get; init; } = [new(0, 0, 1)];

    public Copies Copies { get; init; } = new(1);

    public bool IsHeld => inner.IsHeld;

    public void Play(Mix mix, in Placement at)
    {
        var seed = at.Seed + Seed;
        // Seeded, so the scatter is the same in each build. The first copy of a note stays exact
        // and draws nothing.
        var chance = new Noise(seed + 900);
        foreach (var note in Tune)
        {
            for (var copy = 0; copy < Copies.Count; copy++)
            {
                var loose = copy > 0 && Copies.Spread > 0;
                var late = loose ? Copies.Spread * Copies.Gap * chance.Next() : 0;
                var bright = loose ? Math.Pow(2, Copies.Spread * chance.Next()) : 1;
                // The part's own Stretch does not move its start, only the outer one does: with an
                // outer stretch of 2, At 0.1 and Gap 0.05, the third copy starts 0.4 s in.
                inner.Play(mix, at with
                {
                    Start = at.Start + at.Stretch * (At + note.Time + copy * Copies.Gap + late),
                    Stretch = at.Stretch * Stretch * note.Stretch,
                    Gain = at.Gain + Gain + copy * Copies.Gain,
                    Up = at.Up + Up + note.Step + copy * Copies.Up,
                    Room = at.Room + Room,
                    Brightness = at.Brightness * Brightness * bright,
                    Seed = seed + 7 * copy,
                });
            }
        }
    }
}
