namespace Marrowbloom.Board.Boosters;

/// <summary>What the player can take along into a level, by their numbers in the profile.</summary>
public enum BoostPower
{
    MovesPlus = 6,
    Rainbow = 7,
    Bomb = 8,
}
