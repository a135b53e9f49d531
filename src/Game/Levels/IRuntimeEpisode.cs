using Marrowbloom.Game.Levels.Symbols;

namespace Marrowbloom.Game.Levels;

/// <summary>What a downloaded episode adds to the tables that come with the levels.</summary>
public interface IRuntimeEpisode
{
    int EpisodeNumber { get; }

    IReadOnlyList<LevelDifficultiesData> LevelDifficultiesData { get; }

    IReadOnlyList<LevelSymbolData> Levelsymbols { get; }
}
