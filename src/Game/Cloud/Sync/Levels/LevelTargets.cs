using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.Cloud.Sync.Levels;

/// <summary>The scores for one, two and three stars of a level, and whether it asks for jelly.</summary>
public sealed record LevelTargets(int One, int Two, int Three, bool HasJelly = false)
{
    private const int LastEasyLevel = 20;

    /// <summary>A likely result for a level that was passed, but whose score is known nowhere.</summary>
    public LevelResult Draw(int level, RandomStream chance)
    {
        var score = level <= LastEasyLevel ? chance.Next(Three, 3 * Three) : chance.Next(One, Three * 3 / 2 + 1);
        var stars = score >= Three ? 3 : score >= Two ? 2 : 1;
        return new(level, Math.Max(1, score), stars, HasJelly ? "Jelly" : "Other");
    }
}
