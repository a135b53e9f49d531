using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Services.Common;

/// <summary>
/// Either side's identity as the game calls it. The id belongs to one copy of the game and stands in its preferences;
/// the side's workers may ask for it too.
/// </summary>
/// <param name="context">The running game.</param>
/// <param name="worker">Fetches ids and works out hashes.</param>
/// <param name="pool">Whose ids these are: each has a preference of its own.</param>
/// <param name="issue">Brings a new id, on a worker.</param>
internal sealed class IdentityPort(SideContext context, Worker worker, string pool, Func<string> issue) : IIdentity
{
    private readonly Lock _issuing = new();
    private readonly Preference<string> _stored = Stored(pool);
    private volatile string _id = Stored(pool).Value;

    public event Action? Cleared;

    public string Cached => _id;

    public Answer<string> Fetch() => worker.Run(Obtain);

    public void Clear()
    {
        _id = "";
        _stored.Delete();
        Cleared?.Invoke();
    }

    public Answer<string> Hash(string password) => worker.Run(() => Passwords.Hash(password));

    public Answer<bool> Matches(string password, string hash) => worker.Run(() => Passwords.Matches(password, hash));

    /// <summary>The id, issued now if there is none. Two workers that ask at once get the same.</summary>
    public string Obtain()
    {
        lock (_issuing)
        {
            if (_id is { Length: > 0 } known)
                return known;
            var issued = _id = issue();
            context.Host.Post(() => _stored.Value = _id);
            return issued;
        }
    }

    private static Preference<string> Stored(string pool) => new($"IdentityId_{pool}", "");
}
