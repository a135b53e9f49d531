using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Moves;

/// <summary>Turns the piece on a cell into a power.</summary>
internal sealed class PowerCreation(GamePlay level)
{
    /// <summary>A rocket that flies up and down or to both sides, by lot.</summary>
    public PowerKind DrawRocket() =>
        (PowerKind)level.Host.Rules.Next((int)PowerKind.VerticalRocket, (int)PowerKind.HorizontalRocket + 1);

    public void AddPowerEffectToCandy(BlockManager cell, PowerKind power)
    {
        if (cell.Piece is not { Element: null } piece)
            return;
        if (piece.Rider is { } rider)
            level.Changes.Remove(rider);
        piece.Power = power;
        level.View.PowerMade(piece, cell);
    }
}
