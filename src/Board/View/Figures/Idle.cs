namespace Marrowbloom.Board.View.Figures;

/// <summary>How a figure moves while nothing happens to it.</summary>
internal enum Idle
{
    Still,
    Sway,
    Breathe,

    /// <summary>Swells twice a second, about to go off.</summary>
    Throb,

    Hover,
}
