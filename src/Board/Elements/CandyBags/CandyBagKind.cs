using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.CandyBags;

/// <summary>Candy bags, their exits and the columns by which they come in.</summary>
internal sealed class CandyBagKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(15, "bags", "icons/order-candy-bag", "PastryPresent");

    private const string EntryColumns = "CandybagEntryCol";

    private static readonly Form Exit = new("bag-exit") { Seat = Seat.Mark, Kind = new ExitKind() };

    public override IReadOnlyList<Form> Forms { get; } =
        [.. Form.InColours("bag", piece: 70, drop: 35, layers: 3, dropsWithCount: true)];

    public override GoalKind Goal => Order;

    public override DropRule Drops => DropRule.ForcedAnywhere;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("candy_bag_flash", new(0.7, Sprays.Flash(1.8f, Sprays.Honey), Sprays.Sparks(6, Sprays.Honey, 2.4f))),
        .. Sprays.InColours("candy_bag-top-?", hue =>
            new(0.9, Sprays.Crumbs(9, hue, 3.4f), Sprays.Sparks(4, Colour.White, 2.4f))),
    ];

    public override Element Make(Origin origin) => new CandyBag(origin);

    public override object? Read(LevelReading reading) =>
        reading.Settings.Has(EntryColumns) && reading.Settings.Text(EntryColumns) is { Length: > 0 } text
            ? new Entries(LevelSettings.Wholes(EntryColumns, text)) : null;

    public override void Begin(GamePlay level)
    {
        level.Crew<CandyBagCrew>();
        for (var column = 0; column < level.Grid.Columns; column++)
        {
            if (level.Targets.EndOf(column, Direction.Down) is { IsTeleportEntrance: false } foot)
                level.Changes.Put(foot, Exit);
        }
    }

    public override bool IsMissing(GamePlay level) => base.IsMissing(level) && !level.Crew<CandyBagCrew>().AreLeaving;

    // it does not fall, so only the highest cell of a column can take it
    public override bool CanEnter(GamePlay level, TopStream stream, BlockManager cell) =>
        cell == level.Targets.EndOf(cell.Column, Direction.Up) && level.Targets.Teleported(cell, Direction.Up) is null
        && (level.Document.Plan<Entries>()?.Columns.Contains(cell.Column) != false || IsMissing(level));

    private sealed record Entries(int[] Columns);

    private sealed class ExitKind : ElementKind
    {
        public override IReadOnlyList<Form> Forms => [Exit];

        public override Element Make(Origin origin) =>
            new Mark(origin, new("board/teleport-in") { Layer = FigureLayer.Front });
    }
}
