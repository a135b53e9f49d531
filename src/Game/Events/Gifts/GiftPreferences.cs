using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Events.Gifts;

/// <summary>The whole state of the gift event.</summary>
internal static class GiftPreferences
{
    /// <summary>The three levels joined by ",", with 0 for a gift that is gone; empty while no event runs.</summary>
    public static readonly OwnPreference<string> Levels = new("GiftEventLevels", "");

    public static readonly OwnPreference<string> Rewards =
        new("GiftEventRewards", "Bomb_1;Rainbow_1,OnFire_1;Bomb_1,MovesPlus_1,Hammer_1");

    /// <summary>The end of the last event, kept after it: no other is looked for before.</summary>
    public static readonly OwnPreference<string> CompleteTime = new("GiftEventCompleteTime", "");

    /// <summary>The end by the device's clock.</summary>
    public static readonly OwnPreference<string> CompleteUnbiased = new("GiftEventCompleteUnbiased", "");

    /// <summary>The row of the event; 0 for the one that needs no cloud.</summary>
    public static readonly OwnPreference<string> Id = new("GiftEventId", "0");

    /// <summary>Gifts claimed that the cloud hasn't counted yet.</summary>
    public static readonly OwnPreference<int> CompletedGifts = new("CompletedGifts", 0);

    /// <summary>True once the event that needs no cloud was offered.</summary>
    public static readonly OwnPreference<bool> Offline = new("GiftEventOffline", false);
}
