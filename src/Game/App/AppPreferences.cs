using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.App;

/// <summary>What the app remembers between two starts.</summary>
public static class AppPreferences
{
    /// <summary>English name of the player's language.</summary>
    public static readonly Preference<string> CurrentLanguage = new("CurrentLanguage", "English");

    /// <summary>True once the player has picked a language: the device's is then left alone.</summary>
    public static readonly Preference<bool> SystemLanguageOnLaunch = new("systemLanguageOnLaunch", false);

    /// <summary>The player's age; -1: not asked yet, <see cref="AgeNotAsked"/>: this build doesn't ask.</summary>
    public static readonly Preference<int> UserAge = new("userage", -1);

    /// <summary>True once the player has answered the age or the consent window.</summary>
    public static readonly Preference<bool> PersionalizeEnabled = new("PersionalizeEnabled", false);

    /// <summary>True once the player's consent lets the game ask the cloud.</summary>
    public static readonly Preference<bool> GetIpAddress = new("GetIpAddress", false);

    /// <summary>How Play went first: 0 never pressed, 1 straight into level 1, 2 to the map.</summary>
    public static readonly Preference<int> FirstLevelOnLaunch = new("FirstLevelOnLaunch", 0);

    public const int AgeNotAsked = 1001;
}
