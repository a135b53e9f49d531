/*
 * Describes generators and deals out their counts. Read collects a count for each one placed, and
 * Make takes the one that belongs to the new can's origin.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.ColourGenerators;

/// <summary>Watering cans of one colour, each with the number of pieces that one pour reaches.</summary>
internal sealed class ColourGeneratorKind : ElementKind
{
    private static readonly ElementSetting Counts = new("colorGeneratorCount", "1") { RepeatsLast = true };

    public override IReadOnlyList<Form> Forms { get; } =
        [.. Form.InColours("generator", piece: 27, last: PieceColour.Pink)];

    public override IReadOnlyList<ElementSetting> Settings { get; } = [Counts];

    public override bool ForcesColour => true;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        .. Sprays.InColours("mixer_color_splash_out?", hue =>
            new(0.9, Sprays.Flash(1.8f, hue), Sprays.Drops(7, hue, 3))),
        .. Sprays.InColours("mixer_splash_?", hue => new(0.9, Sprays.Ring(1.6f, hue), Sprays.Drops(6, hue, 2.6f))),
    ];

    /// <summary>
    /// A count of zero or less is raised to 1, so that each can reaches for at least one piece.
    /// </summary>
    public override Element Make(Origin origin) =>
        new ColourGenerator(origin, Math.Max(1, origin.Take(origin.Level.Document.Plan<Plan>()?.Counts, 1)));

    /// <summary>
    /// A level with none placed gets no plan, which is why Make reaches for the counts with a null
    /// check.
    /// </summary>
    public override object? Read(LevelReading reading) =>
        reading.Placed(this).Any() ? new Plan(reading.Each(this, Counts)) : null;

    /// <summary>
    /// Private, so that Read and Make alone agree on its shape.
    /// </summary>
    private sealed record Plan(int[] Counts);
}
