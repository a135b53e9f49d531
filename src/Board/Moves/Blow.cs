namespace Marrowbloom.Board.Moves;

/// <summary>What a destruction hands on to the cells that it blasts in turn.</summary>
/// <param name="IsOneOfMany">Over 15 cells go together, or to a rocket of the panel: splashes are light.</param>
/// <param name="SparesColour">A rainbow goes without striking the pieces of its colour.</param>
internal readonly record struct Blow(bool IsOneOfMany = false, bool SparesColour = false);
