using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Cloud;

/// <summary>What the sync remembers between two starts.</summary>
public static class CloudPreferences
{
    // what a sync has yet to finish

    /// <summary>Another cloud player whose row the next sync merges; empty: the device's own.</summary>
    public static readonly Preference<string> UniqueIdToMerge = new("UniqueIdToMerge", "");

    /// <summary>After a switch of player: 1 until the row is merged, 2 until that sync has completed, else 0.</summary>
    public static readonly Preference<int> UserChanged = new("isUserChanged", 0);

    /// <summary>The level taken over from the profile row, until the records up to it have come.</summary>
    public static readonly Preference<int> AdoptedLevel = new("AdoptedLevel", 0);

    /// <summary>The row's CoinsToAdd that the device holds already, until the row has been cleared.</summary>
    public static readonly Preference<int> ExtraCoinsAdded = new("isExtraCoinsAdded", 0);

    /// <summary>The coins that the cloud confirmed last to a former version of the game.</summary>
    public static readonly Preference<string> ConfirmedCoins = new("ConfirmedCoins", "");

    /// <summary>1 when the device's own player has joined an account, 2 once the two were merged.</summary>
    public static readonly Preference<int> IsDefaultLogin = new("IsDefaultLogin", 0);

    // what a sync leaves behind
    public static readonly Preference<string> NextLevelDifficulty = new("NextLevelDifficulty", "");
    public static readonly Preference<int> UnlockedEpisode = new("unlockedEpisode", 1);
    public static readonly Preference<bool> HasLevelSynced = new("hasLevelSynced", false);

    /// <summary>The last unlocked level at the last sync.</summary>
    public static readonly Preference<int> BragLevel = new("BragLevel", 0);

    /// <summary>True while the player is ahead of all friends, and after a sync.</summary>
    public static readonly Preference<bool> WasAheadOfAll = new("NumberOfBrag", false);

    /// <summary>1: the makers test on this device, 0: they don't, -1: not known.</summary>
    public static readonly Preference<int> IsLocalTestDevice = new("isLocalTestDevice", -1);

    /// <summary>What this computer has put into the goods of a player who has left it to another.</summary>
    public static Preference<string> PartOf(string uniqueId) => new($"PartOf_{uniqueId}", "");

    /// <summary>Where a player who has left this computer to another has what is theirs.</summary>
    public static Preference<string> DrawerOf(string uniqueId) => new($"DrawerOf_{uniqueId}", "");
}
