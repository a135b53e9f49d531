using Marrowbloom.Game.App.Outside.Files;

namespace Marrowbloom.Services.Common;

/// <summary>
/// A side's buckets as a worker or a tool uses them, by whole keys: each call returns when it is done.
/// </summary>
public interface IObjectStore
{
    Names List(string bucket, string prefix, string? after);

    byte[] Get(string bucket, string key, int maxBytes);

    /// <summary>For operators: the game never writes an object.</summary>
    void Put(string bucket, string key, byte[] bytes);
}
