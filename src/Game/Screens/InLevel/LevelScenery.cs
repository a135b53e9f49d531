using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// The garden behind a level. Its square picture fits upright and wide screens. The first ten sections of the map have
/// one each, which come again from the eleventh on.
/// </summary>
internal sealed class LevelScenery : UiRect
{
    // a wide screen shows the lower part: the middle of what it shows, as a share of the picture
    private const float WideMiddle = 140f / 1920;

    // in the order of the map
    private static readonly string[] Places =
    [
        "blossom", "orchard", "garden", "pond", "greenhouse", "bakery", "berries", "honey", "candy", "windmill",
    ];

    public LevelScenery(GameObject parent, int level, string? place = null)
        : base(parent)
    {
        Fill();
        var side = Math.Max(Size.X, Size.Y);
        var rise = Size.X > Size.Y ? Math.Min(side * WideMiddle, (side - Size.Y) / 2) : 0;
        foreach (var picture in PicturesOf(level, place))
            _ = new UiImage(this, picture) { Size = new(side), Position = new(0, rise), CoversWindow = true };
    }

    /// <summary>The soft garden and its sharp front, in the season of the level's section.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="place">A garden of its own, as events have; it knows no seasons.</param>
    public static string[] PicturesOf(int level, string? place = null)
    {
        if (place is not null)
            return [$"scenes/{place}", $"scenes/{place}-front"];
        var section = Episodes.SectionOf(level);
        var (season, garden) = (Episodes.SeasonOf(section), "scenes/" + Places[(section - 1) % Places.Length]);
        return [season.Of(garden), season.Of(garden + "-front")];
    }
}
