using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Services.Local.Residents;

/// <summary>What the garden's characters score: the same for a character and a level on every computer.</summary>
public sealed class LevelScores(AssetStore assets)
{
    public const int LastLevel = UserProfile.PackagedLevels;

    // how far the best get beyond three stars, so that they don't all stand at one score
    private const double Beyond = 0.2;

    private static readonly int[] UsualTargets = [10000, 30000, 50000];

    private readonly Dictionary<int, IReadOnlyList<int>> _targets = [];

    /// <summary>The scores that give one, two and three stars on a packaged level.</summary>
    public IReadOnlyList<int> TargetsOf(int level)
    {
        if (_targets.TryGetValue(level, out var known))
            return known;
        var path = $"Xmls/Levels/Level-{level}";
        return _targets[level] = assets.Has(path) && LevelReader.TryRead(assets.Text(path)!, out var document, out _)
            ? document.StarScores
            : UsualTargets;
    }

    /// <summary>From the first star's target to a little above the third's, which one level in five reaches.</summary>
    public (int Score, int Stars) Of(Resident resident, int level)
    {
        var targets = TargetsOf(level);
        var chance = new RandomStream((ulong)((resident.AvatarId * 100_000) + level));
        var share = chance.NextDouble() * 1.25;
        if (share > 1)
            share = 1 + ((share - 1) * Beyond);
        var score = (targets[0] + (int)((targets[^1] - targets[0]) * share) + 9) / 10 * 10;
        return (score, targets.Count(target => score >= target));
    }
}
