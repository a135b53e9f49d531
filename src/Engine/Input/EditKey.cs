namespace Marrowbloom.Engine.Input;

/// <summary>The keys that work on a text without writing anything.</summary>
public enum EditKey
{
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Delete,
}
