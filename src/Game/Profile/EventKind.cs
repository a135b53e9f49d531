namespace Marrowbloom.Game.Profile;

/// <summary>
/// The kinds of event that come and go, in the order in which they look into the cloud. The records of purchases keep
/// these names.
/// </summary>
public enum EventKind
{
    Gift,
    Level,
    Star,
    Trophy,
    Blast,
    Prize,
}
