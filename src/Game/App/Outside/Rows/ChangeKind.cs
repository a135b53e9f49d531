namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>What a <see cref="Change"/> does to its attribute.</summary>
public enum ChangeKind
{
    Set,
    Remove,
    Add,
    Raise,
}
