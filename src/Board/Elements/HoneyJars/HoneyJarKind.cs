/*
 * Describes honey jars to the board: a form for each colour, the goal, the effects and how a jar
 * is made. Read turns the level's list of counts into a Plan; Make later takes a count from that
 * plan and hands the new jar to the level's HoneyJarCrew.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.HoneyJars;

/// <summary>Honey jars, each with the number of pieces that it wants.</summary>
internal sealed class HoneyJarKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(22, "honey-jars", "icons/order-honey-jar", "Honeycomb");

    private const int UsualCount = 5;

    private static readonly ElementSetting Counts = new("ColorBlast", $"{UsualCount}");

    private static readonly Form[] Jars =
        [.. Form.InColours("honey-jar", piece: 20, drop: 11, last: PieceColour.Pink, dropsWithCount: true)];

    public override IReadOnlyList<Form> Forms => Jars;

    public override GoalKind Goal => Order;

    public override IReadOnlyList<ElementSetting> Settings => [Counts];

    public override bool ForcesColour => true;

    public override DropRule Drops => DropRule.ForcedAnywhere;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        .. Sprays.InColours("honey_splash_?", hue =>
            new(0.7, Sprays.Drops(3, hue, 2.4f), Sprays.Drops(2, Sprays.Honey, 2))),
        .. Sprays.InColours("honey_blast_?", hue => new(
            1.1, Sprays.Flash(4.4f, Sprays.Honey), Sprays.Ring(4, hue), Sprays.Drops(14, Sprays.Honey, 6),
            Sprays.Shards(10, hue, 5.5f))),
    ];

    /// <summary>
    /// Jars is in the order of the colours' numbers, which start at 1, so colour 3 is found at
    /// index 2. A colour with the number 0 would give index -1 and throw.
    /// </summary>
    public static Form Of(PieceColour colour) => Jars[(int)colour - 1];

    public override Element Make(Origin origin)
    {
        // The plan is null when the level lists no counts, so null can go to Take here, with
        // UsualCount beside it.
        var jar = new HoneyJar(origin, origin.Take(origin.Level.Document.Plan<Plan>()?.Counts, UsualCount));
        origin.Level.Crew<HoneyJarCrew>().Add(jar);
        return jar;
    }

    public override void Begin(GamePlay level) => level.Crew<HoneyJarCrew>();

    /// <summary>
    /// The list pattern asks for at least one count: an empty list gives null, so a Plan made here
    /// has something to take from.
    /// </summary>
    public override object? Read(LevelReading reading) =>
        reading.Each(this, Counts) is [_, ..] counts ? new Plan(counts) : null;

    private sealed record Plan(int[] Counts);
}
