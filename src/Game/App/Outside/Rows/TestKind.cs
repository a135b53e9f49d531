namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>How a <see cref="Test"/> holds an attribute against its value.</summary>
public enum TestKind
{
    Missing,
    Equal,
    Less,
    AtMost,
    Greater,
    AtLeast,
}
