using System.Globalization;
using System.Text.RegularExpressions;
using Marrowbloom.Board.Documents;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Cloud.Content.NewLevels;

/// <summary>Where levels and episodes lie in the cloud, and which files the game takes from there.</summary>
public static partial class LevelFiles
{
    public const int MostBytes = 1 << 20;

    /// <summary>Holds a folder "Version-N" for each set of corrected levels.</summary>
    public const string CommonFolder = "common-levels";

    public const string SpecialFolder = "special-levels";

    private const string EpisodesFolder = "runtime-episodes";

    /// <summary>What may follow a level's number: nothing, or the mark of one of its forms.</summary>
    internal static readonly string[] Suffixes = ["", .. LevelVariant.All.Select(variant => variant.Suffix)];

    public static string GetEpisodeBucketName(int episode) => $"{EpisodesFolder}/episode-{episode}-xmls";

    public static string NameOf(int level, string suffix = "") => $"Level-{level}{suffix}.xml";

    /// <summary>The level of a name such as "Level-120_EM.xml"; none for any other name.</summary>
    public static int? LevelOf(string name) =>
        LevelName().Match(name) is { Success: true } found && Suffixes.Contains(found.Groups[2].Value)
            ? Number(found)
            : null;

    /// <summary>The number of a folder such as "Version-17"; none for any other.</summary>
    public static int? VersionOf(string folder) =>
        VersionName().Match(folder) is { Success: true } found ? Number(found) : null;

    /// <summary>Whether a file of this name belongs in an episode's folder.</summary>
    public static bool IsOfEpisode(string name, int episode) =>
        name == EpisodeFile.NameOf(episode) || (LevelOf(name) is { } level && Episodes.SectionOf(level) == episode);

    /// <summary>
    /// Why the game would not take this file from this place; none when it would, or takes no levels there.
    /// </summary>
    public static string? Refusal(Location where, string name, byte[] bytes)
    {
        var episode = EpisodeName().Match(where.Folder) is { Success: true } found ? Number(found) : default(int?);
        var isInPlace = where.Folder.Split('/') switch
        {
            [CommonFolder, var version] => VersionOf(version) is not null && LevelOf(name) is not null,
            [SpecialFolder] => LevelOf(name) is not null,
            [EpisodesFolder, _] => episode is { } number && IsOfEpisode(name, number),
            [CommonFolder or SpecialFolder or EpisodesFolder, ..] => false,
            _ => default(bool?),
        };
        return isInPlace switch
        {
            null => null,
            false => $"the game asks for no such file in {where.Folder}",
            true when bytes.Length > MostBytes => $"it is larger than {MostBytes} bytes",
            true => Refusal(name, TextOf(bytes), episode),
        };
    }

    /// <summary>What is wrong with a level, or with the file of this episode; none when it can be played.</summary>
    internal static string? Refusal(string name, string text, int? episode)
    {
        if (episode is { } number && name == EpisodeFile.NameOf(number))
            return EpisodeFile.TryRead(text, number, out _, out var fault) ? null : fault;
        return LevelReader.TryRead(text, out var level, out var refusal)
            ? LevelCheck.Faults(level).FirstOrDefault()
            : refusal;
    }

    /// <summary>Without the byte order mark and the blanks that editors leave.</summary>
    internal static string TextOf(byte[] bytes) => new StreamReader(new MemoryStream(bytes)).ReadToEnd().Trim();

    private static int Number(Match found) => int.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\ALevel-([1-9][0-9]{0,3})(_[A-Z]+)?\.xml\z")]
    private static partial Regex LevelName();

    [GeneratedRegex(@"\AVersion-([1-9][0-9]{0,8})\z")]
    private static partial Regex VersionName();

    [GeneratedRegex(@"/episode-([1-9][0-9]{0,2})-xmls\z")]
    private static partial Regex EpisodeName();
}
