namespace Marrowbloom.Game.App.Outside.Purchases;

/// <summary>The store that takes the player's money.</summary>
public interface IPurchases
{
    /// <summary>Answers with what is paid and not yet finished.</summary>
    Answer<IReadOnlyList<Receipt>> Initialise(IReadOnlyList<Product> products);

    /// <summary>Waits for the player; none when cancelled.</summary>
    Answer<Receipt?> Buy(string productId);

    /// <summary>To be called once the grant is saved.</summary>
    void Finish(Receipt receipt);
}
