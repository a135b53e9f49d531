using System.Collections.Concurrent;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local;

/// <summary>The local side's buckets: the packaged files, under a folder that anyone may add to.</summary>
/// <param name="packaged">What came with the game.</param>
/// <param name="folder">Holds a folder for each bucket; none: what is added stays in memory.</param>
internal sealed class LocalObjects(PackagedCloud packaged, string? folder) : IObjectStore
{
    private const int PageSize = 1000;

    private readonly ConcurrentDictionary<(string Bucket, string Key), byte[]> _inMemory = [];

    public Names List(string bucket, string prefix, string? after)
    {
        var keys = FoldersOf(bucket).SelectMany(PackagedCloud.KeysIn)
            .Concat(_inMemory.Keys.Where(one => one.Bucket == bucket).Select(one => one.Key))
            .Where(key => key.StartsWith(prefix, StringComparison.Ordinal) && string.CompareOrdinal(key, after) > 0)
            .Distinct().Order(StringComparer.Ordinal).ToList();
        return keys.Count > PageSize ? new(keys[..PageSize], keys[PageSize - 1]) : new(keys, null);
    }

    public byte[] Get(string bucket, string key, int maxBytes)
    {
        var path = PathOf(key);
        if (_inMemory.TryGetValue((bucket, key), out var bytes))
        {
            Inputs.CheckSize(bytes.Length, maxBytes);
            return bytes;
        }

        var file = FoldersOf(bucket).Select(each => new FileInfo(Path.Combine(each, path)))
            .FirstOrDefault(file => file.Exists) ?? throw new PortException($"there is no object {key}");
        Inputs.CheckSize(file.Length, maxBytes);
        return File.ReadAllBytes(file.FullName);
    }

    public void Put(string bucket, string key, byte[] bytes)
    {
        var path = Path.Combine(PathOf(bucket), PathOf(key));
        if (folder is null)
            _inMemory[(bucket, key)] = bytes;
        else
            PrivateFile.Write(Path.Combine(folder, path), bytes, replace: true);
    }

    // on Windows a part such as "C:" would begin a path of its own
    private static string PathOf(string key) =>
        key.Contains(':') ? throw new PortException("a key can't hold a colon") : Path.Combine(Inputs.PartsOf(key));

    private string[] FoldersOf(string bucket) => folder is null
        ? [packaged.ObjectsOf(PathOf(bucket))]
        : [Path.Combine(folder, PathOf(bucket)), packaged.ObjectsOf(bucket)];
}
