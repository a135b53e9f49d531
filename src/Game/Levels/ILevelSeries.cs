
namespace Marrowbloom.Game.Levels;

/// <summary>The levels of an event, which are played in place of the main map's while its theme runs.</summary>
public interface ILevelSeries
{
    /// <summary>The theme under which its records are kept.</summary>
    string Theme { get; }

    int LastLevel { get; }

    /// <summary>The garden behind its levels, such as "pond"; none: those of the main map.</summary>
    string? Scenery => null;

    /// <summary>Whether a lost level counts as a retry, and its record keeps what was left to do.</summary>
    bool CountsRetries => true;

    /// <summary>Where a level's document lies among the packaged levels, such as "SpecialEvent/Level-3".</summary>
    string PathOf(int level);

    bool IsHard(int level);
}
