using System.Globalization;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.BigBombs;

/// <summary>Big bombs in two sizes, and the columns that each one throws its bombs at.</summary>
internal sealed class BigBombKind() : BigObjectKind("BigBombBlock")
{
    private const string Shapes = "BigBombShape";
    private const string Aims = "BigBombColumn";
    private const int AnyColumn = -1;

    public override IReadOnlyList<Form> Forms { get; } =
    [
        new("big-bomb") { Variant = 1, Shape = Footprint.Box(2, 2), Layers = 5 },
        new("huge-bomb") { Variant = 2, Shape = Footprint.Box(3, 3), Layers = 5 },
    ];

    public override GoalKind Goal { get; } = GoalKind.Order(37, "big-bombs", "icons/order-bomb");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("big_bomb_piece",
            new(0.9, Sprays.Crumbs(9, Colour.Hex("#FF74B4"), 4.2f), Sprays.Crumbs(7, Colour.Hex("#FFF0D8"), 3.6f))),
        ("big_bomb_blast", new(
            1.3, Sprays.Flash(6.5f, Sprays.Fire), Sprays.Ring(6, Sprays.Honey),
            Sprays.Puffs(12, 4.4f, Colour.Hex("#FFD9B0")), Sprays.Crumbs(16, Colour.Hex("#D05CE0"), 8),
            Sprays.Sparks(14, Sprays.Honey, 8))),
    ];

    public override Element Make(Origin origin) =>
        new BigBomb(origin, origin.Level.Document.Plan<Plan>()!.Columns[origin.Index!.Value]);

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        foreach (var (anchor, shape) in anchors.Zip(Numbers(reading, Shapes)))
        {
            var form = Forms.FirstOrDefault(form => form.Variant == shape)
                ?? throw new LevelRefusedException($"\"{Shapes}\" holds {shape}, which is no size of a big bomb");
            reading.Place(form, anchor, Ground.Replaced);
        }

        return new Plan([.. Texts(reading, Aims, ';').Select(text =>
            text.Length > 0 && LevelSettings.Wholes(Aims, text) is var columns && !columns.Contains(AnyColumn)
                ? columns : [])]);
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        sketch.List(Shapes, drawn.Select(one => one.Form.Variant));
        var usual = AnyColumn.ToString(CultureInfo.InvariantCulture);
        sketch.List(Aims, drawn.Select(one => one.Word(0, usual).Replace('/', ',')), ';');
    }

    private sealed record Plan(int[][] Columns);
}
