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

    // pictures may stand close, as what is drawn leaves their corners free; their numbers then stay on them
    private const float PictureShare = 1.04f;
    private const float WidestCell = 1.4f;

    /// <param name="parent">What they stand on.</param>
    /// <param name="goods">Boosters and lives.</param>
    /// <param name="size">The room that they fill.</param>
    /// <param name="largest">No picture gets more room than this.</param>
    public GoodsGrid(
        GameObject parent, IReadOnlyList<PurchaseRewards> goods, Vector2 size, float largest = LargestCell)
        : base(parent)
    {
        Size = size;
        if (goods.Count == 0)
            return;
        var rows = Enumerable.Range(1, 3).MaxBy(Side);
        var (columns, side) = (Columns(rows), Side(rows));
        var width = MathF.Min(size.X / columns, side * WidestCell);
        var overhang = Math.Clamp(width / side - 1.04f, 0.03f, 0.2f);
        foreach (var (row, lines) in goods.Chunk(columns).Index())
        {
            foreach (var (column, line) in lines.Index())
            {
                var (picture, count) = line.PowerId is { } id
                    ? (PowerPictures.Of(id), Numbers.Wide(line.RewardValue))
                    : ("ui/heart-infinite", Texts.Get("txtHoursShort", line.RewardValue));
                new CountedPicture(this, picture, side * PictureShare, count, overhang).Place(
                    At.Middle, (column - (lines.Length - 1) / 2f) * width, ((rows - 1) / 2f - row) * side);
            }
        }

        int Columns(int rowCount) => (goods.Count + rowCount - 1) / rowCount;
        float Side(int rowCount) => MathF.Min(largest, MathF.Min(size.X / Columns(rowCount), size.Y / rowCount));
    }

    /// <summary>Adds the goods to a window, in a well of one row or two.</summary>
    public static void AddTo(SheetColumn column, IReadOnlyList<PurchaseRewards> goods)
    {
        var well = column.Well(goods.Count > 4 ? 194 : 130);
        _ = new GoodsGrid(well, goods, well.Size - new Vector2(38, 22));
    }
}
