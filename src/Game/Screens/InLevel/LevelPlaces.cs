using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>What the areas add to a running level.</summary>
public sealed class LevelPlaces : Singleton<LevelPlaces>
{
    /// <summary>Leads new players through a level that has just been shown, if it has something to teach.</summary>
    internal Action<ITutorialStage>? Teach { get; set; }
}
