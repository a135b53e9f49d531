namespace Marrowbloom.Game.App.Outside.Purchases;

/// <summary>Proof of one payment. The store hands it out at every start until it is finished.</summary>
public sealed record Receipt(string OrderId, string ProductId);
