using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Map;

/// <summary>What the map remembers between two starts.</summary>
internal static class MapPreferences
{
    /// <summary>True once a new player has seen the map for a moment before anything happened on it.</summary>
    public static readonly Preference<bool> IntroDone = new("introDone_Episode", false);

    /// <summary>2 once the player's frame has travelled.</summary>
    public static readonly Preference<int> IntroAnimation = new("IntroAnimation", 0);
}
