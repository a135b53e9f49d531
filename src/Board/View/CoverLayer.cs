using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>The covers of all cells, as far as the player has seen them break. One that was hit wobbles for a moment.</summary>
internal sealed class CoverLayer : CellLayer
{
    private const float Unit = 1 / SpriteObject.PictureUnits;
    private const double WobbleTime = 0.35;

    private readonly Sprite?[][] _pictures;
    private readonly (CellCover Cover, int Layers)[] _seen;
    private readonly double[] _hits;

    public CoverLayer(GameObject parent, BoardGrid grid)
        : base(parent, grid)
    {
        _seen = [.. grid.Cells.Select(cell => (cell.Cover, cell.Layers))];
        _hits = new double[grid.Cells.Length];
        _pictures = [.. Enum.GetValues<CellCover>().Select(cover =>
            CoverRule.Of(cover)?.Look.Pictures.Select(Host.Assets.Sprite).ToArray() ?? [])];
    }

    public void Show(BlockManager cell)
    {
        _seen[cell.Index] = (cell.Cover, cell.Layers);
        Wobble(cell);
    }

    public void Wobble(BlockManager cell) => _hits[cell.Index] = Host.Clock.Game;

    protected override void Draw(Painter painter, BlockManager cell, uint shade)
    {
        var (cover, layers) = _seen[cell.Index];
        var pictures = _pictures[(int)cover];
        if (pictures.Length == 0 || pictures[Math.Clamp(layers, 1, pictures.Length) - 1] is not { } sprite)
            return;
        var share = (float)((Host.Clock.Game - _hits[cell.Index]) / WobbleTime);
        var turn = _hits[cell.Index] > 0 && share < 1 ? MathF.Sin(share * 15) * (1 - share) * 9 : 0;
        painter.Turned(sprite, Grid.PlaceOf(cell), Unit, turn, shade);
    }
}
