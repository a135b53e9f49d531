namespace Marrowbloom.Game.App.Outside.Files;

/// <summary>Where the device keeps one kind of downloaded file, and what it takes for one.</summary>
public interface IShelf
{
    int MaxBytes { get; }

    /// <summary>Whether a file of this name is there and need not be fetched again.</summary>
    bool Has(string name);

    /// <summary>Stores the file whole, or says what is wrong with it and stores nothing.</summary>
    string? Store(string name, byte[] bytes);
}
