namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>How the player's row makes its way through a list.</summary>
/// <param name="Delay">Seconds before the first step.</param>
/// <param name="StepSound">One place is passed.</param>
/// <param name="WinDelay">Seconds from the arrival among the first three to the confetti.</param>
/// <param name="WinSound">With the confetti.</param>
/// <param name="EndSound">Any other end.</param>
public sealed record ClimbStyle(double Delay, string StepSound, double WinDelay, string WinSound, string? EndSound)
{
    public static readonly ClimbStyle Tournament = new(2, "a_stepup", 0.5, "a_win", null);
    public static readonly ClimbStyle Level = new(1, "ladderUp", 0, "ladderWin", "ladder_normal");
}
