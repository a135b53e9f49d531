using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements;

/// <summary>Where an element sits.</summary>
internal enum Seat
{
    /// <summary>It is the piece of its cell: <see cref="BoardPiece.Element"/>.</summary>
    Piece,

    /// <summary>It closes one or several cells, each of which leads to it: <see cref="BlockManager.Cover"/>.</summary>
    Cover,

    /// <summary>It lies on cells that stay as they are, and nothing hits it: an exit, an area.</summary>
    Mark,

    /// <summary>
    /// It rides on a piece that stays plain, and is hit and goes when that goes: <see cref="BoardPiece.Rider"/>.
    /// </summary>
    Rider,
}
