using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Levels.Symbols;

namespace Marrowbloom.Game.Levels;

/// <summary>Which document a level is played from, and what is kept of it.</summary>
internal sealed class LevelsArea : Area
{
    public override void AddManagers(GameObject managers)
    {
        managers.Add<LevelPlan>();
        managers.Add<LevelDifficultiesGetter>();
        managers.Add<LevelSymbolGetter>();
        managers.Add<LevelAverageRetryController>();
    }
}
