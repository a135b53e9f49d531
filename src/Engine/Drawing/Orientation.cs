namespace Marrowbloom.Engine.Drawing;

/// <summary>How the picture stands. The numbers are those that layouts and records know it by.</summary>
public enum Orientation
{
    Portrait = 1,
    Landscape = 3,
}
