using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>Boosters and lives with their numbers, in as many rows as show them largest.</summary>
public sealed class GoodsGrid : UiRect
{
    private const float LargestCell = 128;

    public GoodsGrid(GameObject parent, IReadOnlyList<PurchaseRewards> goods, Vector2 size)
        : base(parent)
    {
        Size = size;
        if (goods.Count == 0)
            return;
        var rows = Enumerable.Range(1, 3).MaxBy(count => Side(count));
        var (columns, side) = (Columns(rows), Side(rows));
        var width = MathF.Min(size.X / columns, side * 1.4f);
        foreach (var (row, lines) in goods.Chunk(columns).Index())
        {
            foreach (var (column, line) in lines.Index())
            {
                var (picture, count) = line.PowerId is { } id
                    ? (PowerPictures.Of(id), Numbers.Wide(line.RewardValue))
                    : ("ui/heart-infinite", Texts.Get("txtHoursShort", line.RewardValue));
                new CountedPicture(this, picture, side * 0.84f, count).Place(
                    At.Middle, (column - (lines.Length - 1) / 2f) * width - side * 0.07f,
                    ((rows - 1) / 2f - row) * side + side * 0.04f);
            }
        }

        int Columns(int rowCount) => (goods.Count + rowCount - 1) / rowCount;
        float Side(int rowCount) =>
            MathF.Min(LargestCell, MathF.Min(size.X / Columns(rowCount) / 1.08f, size.Y / rowCount));
    }

    /// <summary>Adds the goods to a window, in a well of one row or two.</summary>
    public static void AddTo(SheetColumn column, IReadOnlyList<PurchaseRewards> goods)
    {
        var well = column.Well(goods.Count > 4 ? 176 : 120);
        _ = new GoodsGrid(well, goods, well.Size - new Vector2(38, 22));
    }
}
