namespace Marrowbloom.Game.App.Outside;

/// <summary>What a <see cref="Change"/> does to its attribute.</summary>
public enum ChangeKind
{
    Set,
    Remove,
    Add,
    Raise,
}
