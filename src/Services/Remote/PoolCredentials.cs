using Amazon.Runtime;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Remote;

/// <summary>
/// The credentials of this installation's identity. They stay in memory and are fetched anew as they run out.
/// </summary>
internal sealed class PoolCredentials : RefreshingAWSCredentials
{
    // a little less than the hour that a pool gives. It tells their end by its own clock, and the player's may be hours off
    private static readonly TimeSpan Life = TimeSpan.FromMinutes(55);

    private readonly IdentityPool _pool;
    private readonly IdentityPort _identity;

    public PoolCredentials(IdentityPool pool, IdentityPort identity)
    {
        (_pool, _identity) = (pool, identity);
        identity.Cleared += ClearCredentials;
    }

    protected override CredentialsRefreshState GenerateNewCredentials()
    {
        var given = _pool.GetCredentials(_identity.Obtain());
        return new(
            new((string?)given["AccessKeyId"], (string?)given["SecretKey"], (string?)given["SessionToken"]),
            DateTime.UtcNow + Life);
    }

    protected override Task<CredentialsRefreshState> GenerateNewCredentialsAsync() =>
        Task.FromResult(GenerateNewCredentials());
}
