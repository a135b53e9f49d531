namespace Marrowbloom.Game.App.Windows;

/// <summary>Where the game stands when a <see cref="WindowSample"/> opens.</summary>
public enum SampleStage
{
    Map,

    Menu,

    /// <summary>A level after its first moves.</summary>
    Level,

    OutOfMoves,

    Won,

    /// <summary>Nothing is open: for a screen that lies below the others.</summary>
    Empty,
}
