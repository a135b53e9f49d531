using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Engine.Hosting;

/// <summary>What a host is given by the program, the workbench or a test. Without any it runs headless.</summary>
public sealed record HostOptions
{
    /// <summary>Headless hosts follow their steps and let errors out; a window reads the system and plays on.</summary>
    public bool IsHeadless { get; init; } = true;

    /// <summary>Folder for what players keep; none: kept in memory for the host's life.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Key of all files in the data folder: under another key no player's save can be read any more.</summary>
    public string FileKey { get; init; } = "2dxUDTIZFlwpcYhwMwAnIOGwPTPWXXSK";

    public DeviceFacts Device { get; init; } = new();

    /// <summary>The game's content, if several hosts share it; none: read from its folder.</summary>
    public AssetStore? Assets { get; init; }

    /// <summary>
    /// Opens what plays the sounds, when the first is asked for: that takes its time. None: a silent device that keeps
    /// time.
    /// </summary>
    public Func<ISoundDevice?>? OpenSound { get; init; }

    /// <summary>
    /// Folders with fonts for letters that the typeface lacks; none: those of this system. Headless, any text counts as
    /// one that can be shown unless they are given.
    /// </summary>
    public IReadOnlyList<string>? FontFolders { get; init; }

    public IShell Shell { get; init; } = new SilentShell();

    public ulong Seed { get; init; } = 1;

    public DateTime StartUtc { get; init; } = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Reads the system's time once a frame; none: the clock begins at <see cref="StartUtc"/> and follows the steps.
    /// </summary>
    public Func<DateTimeOffset>? ReadTime { get; init; }

    public Action<string> Log { get; init; } = static _ => { };
}
