namespace Marrowbloom.Game.Profile;

/// <summary>How well the player plays. Stored by name and by number.</summary>
public enum UserType
{
    Poor,
    Average,
    Good,
    Expert,
    NotDefined,
}
