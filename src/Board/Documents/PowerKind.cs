namespace Marrowbloom.Board.Documents;

/// <summary>What a piece does when it is tapped or hit, beyond being cleared.</summary>
public enum PowerKind
{
    None = 0,
    VerticalRocket = 1,
    HorizontalRocket = 2,
    Bomb = 3,
    Rainbow = 4,
}
