namespace Marrowbloom.Board.Model;

/// <summary>The four sides of a cell. Up is towards row 0.</summary>
public enum Direction
{
    Up,
    Right,
    Down,
    Left,
}
