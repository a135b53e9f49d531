namespace Marrowbloom.Window.Tests;

/// <summary>What a pixel looks like at a glance.</summary>
internal enum Hue
{
    Other,
    Grey,
    Cream,
    Green,
    Blue,
    Yellow,
    Red,
}
