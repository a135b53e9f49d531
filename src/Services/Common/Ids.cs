using System.Security.Cryptography;

namespace Marrowbloom.Services.Common;

/// <summary>
/// What the local side makes up: ids of players, receipts and requests, and when a resident answers. Never a secret.
/// </summary>
/// <param name="seed">Makes up the same again; none: the system's chance.</param>
public sealed class Ids(int? seed)
{
    private readonly Random? _seeded = seed is { } given ? new Random(given) : null;

    /// <summary>From <paramref name="from"/> to just below <paramref name="to"/>.</summary>
    public int Next(int from, int to) => _seeded?.Next(from, to) ?? RandomNumberGenerator.GetInt32(from, to);

    public string Digits(int count) => string.Concat(Enumerable.Range(0, count).Select(_ => Next(0, 10)));

    public Guid NewGuid() =>
        _seeded is null ? Guid.NewGuid() : new([.. Enumerable.Range(0, 16).Select(_ => (byte)Next(0, 256))]);
}
