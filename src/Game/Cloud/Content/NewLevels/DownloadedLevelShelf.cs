using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Outside.Files;

namespace Marrowbloom.Game.Cloud.Content.NewLevels;

/// <summary>A folder of downloaded levels, which takes only what can be played.</summary>
/// <param name="folder">Where they are kept.</param>
/// <param name="episode">The episode that is being completed; none: a file replaces the one of its name.</param>
internal sealed class DownloadedLevelShelf(PlayerFolder folder, int? episode = null) : IShelf
{
    public int MaxBytes => LevelFiles.MostBytes;

    public bool Has(string name) => episode is not null && folder.Read(name) is not null;

    public string? Store(string name, byte[] bytes)
    {
        var text = LevelFiles.TextOf(bytes);
        var refusal = LevelFiles.Refusal(name, text, episode);
        if (refusal is null)
            folder.Save(name, text);
        return refusal;
    }
}
