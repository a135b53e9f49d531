namespace Marrowbloom.Game.App.Outside;

/// <summary>
/// Who this installation is to the cloud, and the passwords of accounts. An id is a region, ":" and a GUID.
/// </summary>
public interface IIdentity
{
    /// <summary>The id that was fetched last, also in an earlier run; empty without one.</summary>
    string Cached { get; }

    Answer<string> Fetch();

    /// <summary>Forgets the id: the next fetch brings another.</summary>
    void Clear();

    /// <summary>A salted hash with its parameters, as one text.</summary>
    Answer<string> Hash(string password);

    Answer<bool> Matches(string password, string hash);
}
