using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Levels;

/// <summary>Where levels from the cloud are kept, for those who fetch them and those who play them.</summary>
public static class DownloadedLevels
{
    /// <summary>Levels for everybody, as "Level-30.xml" or "Level-30_H.xml".</summary>
    public static PlayerFolder Common => GameHost.Current.Files.Folder("CommonLevels");

    /// <summary>Forms made for this player, as "Level-30_SPL.xml".</summary>
    public static PlayerFolder Special =>
        GameHost.Current.Files.Folder(GameHost.Current.Preferences.Drawer + "SpecialLevels");

    /// <summary>The levels beyond the packaged ones, and a file for each of their episodes.</summary>
    public static PlayerFolder OfEpisodes => GameHost.Current.Files.Folder("Episodelevels");
}
