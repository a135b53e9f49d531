using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>What elements do to the board. Each change is made at once and told to the view.</summary>
internal sealed class BoardChanges(GamePlay level)
{
    /// <summary>Takes an element off the board; its cells are filled by the next fall.</summary>
    public void Remove(Element element)
    {
        if (element.IsGone)
            return;
        level.Elements.Forget(element);
        var cell = element.Cell;
        if (cell.Piece?.Element == element)
        {
            cell.Piece = null;
            level.Gravity.Touch(cell);
        }
        else if (cell.Piece?.Rider == element)
        {
            cell.Piece.Rider = null;
        }

        Uncover(element, cell);
        for (var i = 0; i < element.Cells.Count; i++)
            Uncover(element, element.Cells[i]);
        level.View.ElementLeft(element);
    }

    /// <summary>Opens one cell of a cover. The piece that comes free is spared until the board has settled.</summary>
    public void Uncover(Element cover, BlockManager cell)
    {
        if (cell.Cover != cover)
            return;
        cell.Cover = null;
        if (!cover.IsGone)
            cell.Behind = cover;
        level.Cycle.PreDowngradedBlocks.Add(cell);
        level.Gravity.Touch(cell);
    }

    /// <summary>Takes a cell's piece away, whatever it is, without points or counts.</summary>
    public void RemovePiece(BlockManager cell)
    {
        if (cell.Piece is not { } piece)
            return;
        if ((piece.Element ?? piece.Rider) is { } element)
            Remove(element);
        if (piece.Element is not null)
            return;
        cell.Piece = null;
        level.Gravity.Touch(cell);
        level.View.PieceMerged(piece, cell);
    }

    /// <summary>
    /// Makes an element on a cell: a piece in place of the one there, a cover or a mark over it, or a rider on it. What
    /// takes the place of an element that was just hit counts as hit, too.
    /// </summary>
    /// <param name="cell">Its cell; for a cover, one that has none.</param>
    /// <param name="form">What it is to be.</param>
    /// <param name="count">Its <see cref="Origin.Count"/>.</param>
    public Element Put(BlockManager cell, Form form, int? count = null)
    {
        var element = level.Elements.Make(new(level, form) { Count = count });
        element.HitIn = cell.Element?.HitIn;
        if (form.Seat == Seat.Piece)
            RemovePiece(cell);
        Install(element, cell.Place, form.Shape ?? Footprint.One);
        level.View.ElementAppeared(element);
        return element;
    }

    /// <summary>Puts a plain piece or a power in place of a cell's piece. The blast under way spares it.</summary>
    /// <param name="cell">Its cell.</param>
    /// <param name="power">What it holds.</param>
    /// <param name="colour">None: it is drawn.</param>
    public BoardPiece PutPiece(
        BlockManager cell, PowerKind power = PowerKind.None, PieceColour colour = PieceColour.None)
    {
        RemovePiece(cell);
        var piece = new BoardPiece(colour == PieceColour.None ? level.Colours.GetRandomCandyNo() : colour, power)
        {
            TakenIn = level.Cycle,
        };
        cell.Piece = piece;
        level.View.PiecePut(piece, cell);
        return piece;
    }

    /// <summary>Gives a plain piece or a power another colour.</summary>
    public void ChangeCandyColor(BlockManager cell, PieceColour colour)
    {
        if (cell.Piece is not { Element: null } piece)
            return;
        piece.Colour = colour;
        level.View.PieceRecoloured(piece, cell);
    }

    /// <summary>Lets the pieces of two cells trade places; one cell may be empty. Nobody waits for them.</summary>
    /// <param name="first">The cell of the one that moves.</param>
    /// <param name="second">Where it goes.</param>
    /// <param name="seconds">How long they are seen on their way; 0: they pop up there, as after a teleporter.</param>
    /// <param name="bow">How high the first one hops, in cells.</param>
    public void Trade(BlockManager first, BlockManager second, double seconds, float bow = 0)
    {
        (first.Piece, second.Piece) = (second.Piece, first.Piece);
        level.Gravity.Touch(first);
        level.Gravity.Touch(second);
        level.View.PiecesTraded(first, second, seconds, bow);
    }

    /// <summary>Adds a layer of jelly, up to two. The goal stays as it is.</summary>
    public void LayJelly(BlockManager cell)
    {
        cell.Jelly = Math.Min(2, cell.Jelly + 1);
        level.View.JellyLaid(cell);
    }

    /// <summary>
    /// Hits cells and clears their pieces as a blast does, powers and all; the task ends when that is over.
    /// </summary>
    public GameTask Clear(IReadOnlyList<BlockManager> cells, HitSource source = HitSource.Burst)
    {
        // what an earlier burst has cleared may have been filled by a throw since
        level.Cycle.MatchedBlock.Clear();
        level.Cycle.IsMatched = default;
        level.Clearing.AddToMatchedBlock(cells, new Hit(source));
        return level.Run(level.Clearing.UpdateMatchBlocks(ClearMode.AtOnce));
    }

    /// <summary>Gives a new element its place, without a word to the view.</summary>
    public void Install(Element element, CellPlace anchor, Footprint shape)
    {
        element.Shape = shape;
        if (shape == Footprint.One)
        {
            element.Cell = level.Grid[anchor];
        }
        else
        {
            element.Cells = [.. shape.At(anchor).Select(at => level.Grid.GetBlockFromIndex(at.Row, at.Column))
                .OfType<BlockManager>()];
            element.Cell = element.Cells[0];
        }

        switch (element.Form.Seat)
        {
            case Seat.Piece:
                element.Cell.Piece = new BoardPiece(element);
                break;
            case Seat.Rider:
                element.Cell.Piece!.Rider = element;
                break;
            case Seat.Cover:
                element.Cell.Cover = element;
                foreach (var cell in element.Cells)
                    cell.Cover = element;
                break;
        }

        element.Seated();
    }
}
