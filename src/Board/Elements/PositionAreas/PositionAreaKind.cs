/*
 * Reads the areas and the odds of their powers from a level. Read marks the rectangles and keeps
 * the odds in a Plan, and Begin passes them to PositionAreaCrew, which picks the power for a
 * group.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Elements.PositionAreas;

/// <summary>
/// Rectangles of the board in which even the smallest group leaves a power, and the odds of those powers.
/// </summary>
internal sealed class PositionAreaKind() : BigObjectKind("posArea")
{
    private const string Widths = "posAreaWidth";
    private const string Heights = "posAreaHeight";
    private const string Powers = "PosAreaPowerList";

    public override IReadOnlyList<Form> Forms { get; } = [new("area") { Seat = Seat.Mark, Shape = Footprint.AnyBox }];

    public override Element Make(Origin origin) => new PositionArea(origin);

    /// <summary>
    /// Without a plan or a list of powers this sets null, and the crew then draws evenly from 1 to
    /// Rainbow.
    /// </summary>
    public override void Begin(GamePlay level) =>
        level.Crew<PositionAreaCrew>().Powers = level.Document.Plan<Plan>()?.Powers;

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        foreach (var (anchor, height, width) in anchors.Zip(Numbers(reading, Heights), Numbers(reading, Widths)))
            reading.Mark(Forms[0], anchor, Footprint.Box(height, width));
        var powers = WeightedList.Read(reading.Settings, Powers, "PosAreaPowerProb");
        // The crew casts the picked number straight to PowerKind, so a number out of range must be
        // refused here. No list at all is allowed.
        return powers is null || powers.Items.All(power => power is >= 1 and <= (int)PowerKind.Rainbow)
            ? new Plan(powers)
            : throw new LevelRefusedException($"\"{Powers}\" holds a number that is no power from 1 to 4");
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        // Sizes come from what was drawn, since the one form fits a box of any size and has none
        // of its own to write.
        sketch.List(Widths, drawn.Select(one => one.Shape.Columns));
        sketch.List(Heights, drawn.Select(one => one.Shape.Rows));
    }

    private sealed record Plan(WeightedList? Powers);
}
