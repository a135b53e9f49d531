using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

// Where the boards of the areas stand in the level's display.
public sealed partial class GamePlayUI
{
    private static readonly Vector2 BoardCell = new(190, 60);

    /// <summary>Where a cell lies in the world.</summary>
    public Vector2 PlaceOf(BlockManager cell) => _board!.ToWorld(Level!.Grid.PlaceOf(cell));

    /// <returns>The height that they take from the board's room.</returns>
    private float AddBoards(UiRect root)
    {
        var boards = LevelPlaces.Instance.Boards.Shown();
        if (boards.Count == 0)
            return 0;
        new Strip(root, boards, BoardCell, 608, isUpright: false, At.Top)
            .Place(At.Top, 0, _shape.IsUpright ? -38 - _shape.Bar.Y : -14);
        return BoardCell.Y;
    }
}
