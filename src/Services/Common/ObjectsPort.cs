using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;

namespace Marrowbloom.Services.Common;

/// <summary>Either side's objects as the game calls them, by names that count from a folder.</summary>
internal sealed class ObjectsPort(Worker worker, IObjectStore store) : IObjects
{
    public Answer<Names> List(Location where, string prefix, string? after = null) => worker.Run(() =>
    {
        var folder = where.KeyOf("");
        var keys = store.List(where.Bucket, folder + prefix, after is null ? null : folder + after);
        return new Names([.. keys.Items.Select(key => key[folder.Length..])], keys.Next?[folder.Length..]);
    });

    public Answer<byte[]> Get(Location where, string name, int maxBytes) =>
        worker.Run(() => store.Get(where.Bucket, where.KeyOf(name), maxBytes));
}
