namespace Marrowbloom.Game.Store.Purchases;

/// <summary>One showing of a dynamic offer, with all that its counters need, even in a later run.</summary>
/// <param name="OfferDate">The key of the player's row.</param>
/// <param name="OfferName">The key of the row of all players.</param>
/// <param name="Screen">Where it is shown.</param>
/// <param name="IsPopupClicked">The player has asked to see it.</param>
public sealed record OfferShowing(string OfferDate, string OfferName, OfferPurchasedFrom Screen, bool IsPopupClicked);
