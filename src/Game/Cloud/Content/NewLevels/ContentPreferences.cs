using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Game.Cloud.Content.NewLevels;

/// <summary>What the game remembers of the levels that came from the cloud.</summary>
public static class ContentPreferences
{
    /// <summary>The highest version of corrected levels that was taken whole.</summary>
    public static readonly Preference<int> LastXmlVersion = new("LastXmlVersion", Constants.LastXMLVersion);

    /// <summary>The game's version at the last start.</summary>
    public static readonly Preference<string> OldVersion = new("OldVersion", "");

    /// <summary>The episodes that were packaged at the last start.</summary>
    public static readonly Preference<int> LastVersionStaticEpisodes =
        new("lastVersionStaticEpisodes", UpdateManager.PredefinedEpisodes);

    /// <summary>True once the cloud was told that this level, made for the player, is won.</summary>
    public static OwnPreference<bool> AssignedLevelStatus(int level) =>
        new($"AssignedLevel_{level}_Status", false);

    /// <summary>The most levels that were ever announced to this version of the game.</summary>
    public static Preference<int> LevelUpdateForVersion(string version) => new($"LevelUpdateForVersion_{version}", 0);

    /// <summary>True once all files of the episode were there.</summary>
    public static Preference<bool> XmlDownloaded(int episode) => new($"RuntimeEpisode_{episode}_xmlDownloaded", false);
}
