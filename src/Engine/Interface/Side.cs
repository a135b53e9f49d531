/*
 * Names the edge from which UiImage shows a partial picture.
 */
namespace Marrowbloom.Engine.Interface;

/// <summary>
/// Left must stay zero: an unset FillFrom means Left.
/// </summary>
public enum Side
{
    Left,
    Right,
    Bottom,
    Top,
}
