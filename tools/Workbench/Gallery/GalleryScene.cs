using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Workbench.Gallery;

/// <summary>The game's own parts on one picture: pieces that fall into a small board, each button, each language.</summary>
internal static class GalleryScene
{
    private const int Columns = 6;
    private const int Rows = 4;
    private const float Cell = 0.8f;

    public static void Build(GameHost host) => BuildBoard(new GameObject(host.Root, "Board") { Position = new(0, 2.6f) });

    private static void BuildBoard(GameObject board)
    {
        for (var i = 0; i < Columns * Rows; i++)
        {
            var (column, row) = (i % Columns, i / Columns);
            var place = new Vector2(column - (Columns - 1) / 2f, (Rows - 1) / 2f - row) * Cell;
            _ = new SpriteObject(board, (column + row) % 2 == 0 ? "board/cell" : "board/cell-alt")
            {
                Position = place,
                Scale = new(Cell),
            };
            var piece = new SpriteObject(board, $"board/piece-{(column + row * 2) % 6 + 1}")
            {
                Position = place + new Vector2(0, 5),
                Scale = new(Cell),
                Depth = row * 0.1f,
                Order = 1,
            };
            piece.MoveTo(place, 0.5).SetDelay((Rows - row) * 0.1 + column * 0.03).SetEase(Ease.OutBounce);
        }
    }
}
