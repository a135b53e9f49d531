using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Services.Common;

/// <summary>Tables and objects of either side, as an operator looks after them.</summary>
public interface ICloud
{
    GameUser Backend { get; }

    ITableStore Tables { get; }

    IObjectStore Objects { get; }

    /// <summary>Makes the tables and buckets that are missing, and names each.</summary>
    IEnumerable<string> Create();
}
