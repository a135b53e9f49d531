/*
 * Describes rockets and deals out two settings to each, the length of its fuse and its way. Ways
 * are numbers from 1 to 4 in the level but words in a sketch. Make turns the number into a
 * Direction, and Sketch turns the word back into a number.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.ColourRockets;

/// <summary>Rockets of one colour, each with the length of its fuse and the way that it points.</summary>
internal sealed class ColourRocketKind : ElementKind
{
    private static readonly ElementSetting Counts = new("rocketAdjecentCount", "3") { RepeatsLast = true };
    private static readonly ElementSetting Directions = new("rocketDirection", "1") { RepeatsLast = true };
    /// <summary>
    /// The order has to be that of Direction, as a word's place here plus one is the number that
    /// Make reads.
    /// </summary>
    private static readonly string[] Ways = ["up", "right", "down", "left"];

    public override IReadOnlyList<Form> Forms { get; } = [.. Form.InColours("colour-rocket", piece: 103)];

    public override IReadOnlyList<ElementSetting> Settings { get; } = [Counts, Directions];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("color_rocket_fuse", new(0.5, Sprays.Sparks(6, Sprays.Honey, 2))),
        .. Sprays.InColours("color_rocket_ignition_?", hue => new(
            0.9, Sprays.Flash(2.4f, hue), Sprays.Ring(2, hue), Sprays.Puffs(5, 1.4f, Colour.White.WithAlpha(0.7f)))),
    ];

    public override Element Make(Origin origin)
    {
        var plan = origin.Level.Document.Plan<Plan>();
        // Counted from 1, while Direction starts at 0: 2 becomes right. Any number outside 1 to 4
        // points up, and a fuse shorter than 1 is made 1.
        var way = origin.Take(plan?.Directions, 1);
        return new ColourRocket(
            origin, Math.Max(1, origin.Take(plan?.Counts, 3)), way is >= 1 and <= 4
                ? (Direction)(way - 1) : Direction.Up);
    }

    /// <summary>
    /// Both lists are read together, so a plan has the two or does not exist.
    /// </summary>
    public override object? Read(LevelReading reading) =>
        reading.Placed(this).Any() ? new Plan(reading.Each(this, Counts), reading.Each(this, Directions)) : null;

    /// <summary>
    /// The words are changed before the base writes them.
    /// </summary>
    public override void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn) =>
        base.Sketch(sketch, [.. drawn.Select(one => one with { Words = [.. one.Words.Select(NumberOfWay)] })]);

    /// <summary>
    /// "left" is at place 3 and gives "4"; a word that is no way is not found and passes unchanged.
    /// </summary>
    private static string NumberOfWay(string word) =>
        Array.IndexOf(Ways, word) is >= 0 and var way ? $"{way + 1}" : word;

    private sealed record Plan(int[] Counts, int[] Directions);
}
