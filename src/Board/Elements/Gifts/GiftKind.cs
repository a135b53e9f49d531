using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Gifts;

/// <summary>Gifts, each with the groups that it takes to open it and perhaps a power of its own.</summary>
internal sealed class GiftKind : ElementKind
{
    private static readonly ElementSetting Counts = new("GiftBlast", "1");
    private static readonly ElementSetting Powers = new("onBoardPowerProb", "0") { IsLenient = true };

    public override IReadOnlyList<Form> Forms { get; } =
        [.. Form.InColours("gift", piece: 54, drop: 18, last: PieceColour.Pink, dropsWithCount: true)];

    public override GoalKind Goal { get; } = GoalKind.Order(8, "gifts", "icons/order-gift", "Gift");

    public override IReadOnlyList<ElementSetting> Settings => [Counts, Powers];

    public override bool ForcesColour => true;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("gift_tug", new(0.7, Sprays.Sparks(6, Sprays.Honey, 2.4f))),
        .. Sprays.InColours("gift_open_?", hue => new(
            1, Sprays.Paper(12, hue, 4.6f), Sprays.Paper(7, Colour.Hex("#FFF8E8"), 4), Sprays.Ring(2.4f, hue))),
    ];

    public override Element Make(Origin origin)
    {
        var plan = origin.Level.Document.Plan<Plan>();
        var power = (origin with { Count = null }).Take(plan?.Powers, 0);
        return new Gift(origin, origin.Take(plan?.Counts, 1), power, plan?.Surprises);
    }

    public override object? Read(LevelReading reading)
    {
        var surprises = WeightedList.Read(reading.Settings, "GiftSurprisePowerList", "GiftSurprisePowerProb");
        var counts = reading.Each(this, Counts);
        return counts.Length == 0 && surprises is null ? null : new Plan(counts, reading.Each(this, Powers), surprises);
    }

    public override void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn) =>
        base.Sketch(sketch, Surprise.WithNumbers(drawn));

    private sealed record Plan(int[] Counts, int[] Powers, WeightedList? Surprises);
}
