namespace Marrowbloom.Game.Board.Elements.Wires;

/// <summary>Which wires around a cell a hit wears down.</summary>
internal enum WireReach
{
    None,

    /// <summary>Those that a blast passes on its way up and down.</summary>
    Column,

    /// <summary>Those that a blast passes on its way left and right.</summary>
    Row,
    All,
}
