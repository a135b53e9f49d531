using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Board.View;

// What a tutorial shows of the board while the rest lies in the dark.
public sealed partial class BoardView
{
    private readonly List<Lift> _lifts = [];
    private readonly List<PieceObject> _called = [];
    private HintLight? _light;

    /// <summary>
    /// Draws these cells on honey light as a block of this order, each with all that stands on it and in its usual
    /// order there. No cells: all is as ever.
    /// </summary>
    /// <param name="cells">What is lit.</param>
    /// <param name="group">Those of them that the player is to tap: they breathe.</param>
    /// <param name="order">The order of the block.</param>
    public void Light(IReadOnlyList<BlockManager> cells, IReadOnlyList<BlockManager> group, int order = 0)
    {
        foreach (var piece in _called)
            piece.Calm();
        _called.Clear();
        foreach (var lift in _lifts)
            lift.Stop();
        _lifts.Clear();
        _light?.Destroy();
        _light = null;
        _jelly.Light(cells, order);
        _wires.Light(cells, order);
        _rims.Light(cells, order);
        if (cells.Count == 0)
            return;
        _light = new HintLight(_ground, Grid) { Order = order };
        _light.Show(cells);
        foreach (var cell in cells)
        {
            if (cell.Piece is not null && _pieces.TryGetValue(cell.Piece, out var piece))
                _lifts.Add(piece.Lift(order, this));
        }

        foreach (var cover in cells.Select(cell => cell.Cover?.Figure).OfType<Figure>().Distinct())
            _lifts.Add(cover.Holder.Lift(order, this));

        foreach (var cell in group)
        {
            if (cell.Piece is null || !_pieces.TryGetValue(cell.Piece, out var piece))
                continue;
            piece.Make(Gesture.Breathe);
            Start(piece);
            _called.Add(piece);
        }
    }
}
