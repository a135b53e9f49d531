namespace Marrowbloom.Game.Store.Adverts;

/// <summary>A player's answer to a network's question. The numbers are stored.</summary>
public enum UserConsent
{
    Unset = 0,
    Accept = 1,
    Deny = 2,
}
