/*
 * Sets three cells side by side under a board edge and gives each one ornament: a disco ball, a
 * butterfly and a frog, which is told to jump at once.
 */
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.Spare;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Workbench.Gallery;

/// <summary>The board's living pictures that no element carries today, each on a cell under an entry arrow.</summary>
internal static class SpareOrnaments
{
    public static void Build(GameHost host)
    {
        new UiPlain(new UiCanvas(host.Root) { Order = 1 }) { Tint = Ink.Cream }.Fill();
        GameObject Cell(int column)
        {
            // Cells stand 2 units apart at a scale of 1.8, so columns -1, 0 and 1 lie at -2, 0 and
            // 2.
            var cell = new GameObject(host.Root) { Position = new(2 * column, 0), Scale = new(1.8f), Order = 2 };
            _ = new SpriteObject(cell, "board/cell");
            return cell;
        }

        // The scale of 2 equals the step between the cells.
        BoardMarks.SetBottomBoarder(
            new GameObject(host.Root) { Scale = new(2), Order = 3 }, new BoardGrid(LevelSketch.Read("ooo")));
        _ = new DiscoBall(Cell(-1));
        _ = new Butterfly(Cell(0));
        var frog = new Frog(Cell(1));
        frog.StartJumpAnimation();
        frog.StartJumpOverAnimation(0.5);
    }
}
