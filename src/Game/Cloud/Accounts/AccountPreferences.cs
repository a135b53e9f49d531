using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Cloud.Accounts;

/// <summary>What a device remembers of e-mail accounts, beside the address that is signed in.</summary>
public static class AccountPreferences
{
    /// <summary>The last address that has signed in here; empty: none.</summary>
    public static readonly Preference<string> PreviousEmailId = new("PreviousEmailId", "");

    /// <summary>The player of the account that was just joined, until a sync has merged that one's row.</summary>
    public static readonly Preference<string> ShouldUpdateEmailUniqueId = new("shouldUpdateEmailUniqueId", "");
}
