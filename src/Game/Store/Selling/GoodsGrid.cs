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

    // of a cell; where a card has room beside it for the number, a picture fills it
    private const float PictureShare = 0.84f;
    private const float LargeShare = 1.04f;
    private const int MostInShop = 4;

    public GoodsGrid(GameObject parent, IReadOnlyList<PurchaseRewards> goods, Vector2 size)
        : this(parent, goods, size, LargestCell, PictureShare)
    {
    }

    private GoodsGrid(
        GameObject parent, IReadOnlyList<PurchaseRewards> goods, Vector2 size, float largest, float share)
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
                new CountedPicture(this, picture, side * share, count).Place(
                    At.Middle, (column - (lines.Length - 1) / 2f) * width - side * 0.07f,
                    ((rows - 1) / 2f - row) * side + side * 0.04f);
            }
        }

        int Columns(int rowCount) => (goods.Count + rowCount - 1) / rowCount;
        float Side(int rowCount) =>
            MathF.Min(largest, MathF.Min(size.X / Columns(rowCount) / 1.08f, size.Y / rowCount));
    }

    /// <summary>
    /// Goods on one card of several: all cards show them in one size, and more than a few of equal number in a basket.
    /// </summary>
    public static GoodsGrid OnCard(UiRect room, IReadOnlyList<PurchaseRewards> goods)
    {
        var size = room.Size - new Vector2(4, 6);
        var side = MathF.Min(size.X, size.Y) / 2;
        var powers = goods.Where(line => line.PowerId is not null).ToList();
        if (powers.Count <= MostInShop || powers.Any(line => line.RewardValue != powers[0].RewardValue))
            return new(room, goods, size, side, size.X > 2.5f * side ? LargeShare : PictureShare);

        var basket = new GoodsGrid(room, [], size);
        var (width, row) = (MathF.Min(size.X, side * 2.5f), (powers.Count + 1) / 2);
        foreach (var (i, line) in powers.Index())
        {
            var (across, isBehind) = (i % row - (row - 1) / 2f, i < row);
            _ = new UiImage(basket, PowerPictures.Of(line.PowerId!.Value))
            {
                Size = new(side * 0.84f),
                Position = new(across * width * 0.72f / (row - 1), side * (isBehind ? 0.56f : 0.12f)),
            };
        }

        var front = new UiImage(basket, "shop/basket") { Size = new(width, width * 0.44f) }
            .Place(At.Bottom, 0, width * 0.22f);
        _ = new UiText(front, "×" + Numbers.Wide(powers[0].RewardValue), Ink.Count)
        {
            Hugs = true,
            Position = new(width * -0.22f, -6),
        };
        foreach (var lives in goods.Where(line => line.PowerId is null))
        {
            new CountedPicture(
                basket, "ui/heart-infinite", side * 0.84f, Texts.Get("txtHoursShort", lives.RewardValue))
                .Place(At.BottomRight, side * -0.5f, side * 0.4f);
        }

        return basket;
    }

    /// <summary>Adds the goods to a window, in a well of one row or two.</summary>
    public static void AddTo(SheetColumn column, IReadOnlyList<PurchaseRewards> goods)
    {
        var well = column.Well(goods.Count > 4 ? 176 : 120);
        _ = new GoodsGrid(well, goods, well.Size - new Vector2(38, 22));
    }
}
