using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>
/// Where everything on the map is, by arithmetic. Sections of 30 levels stand one above the other; eleven are drawn,
/// and from the twelfth on those from the second to the eleventh come again and again. The map of an event is one
/// section of its own, with the chest as the place behind its last level.
/// </summary>
internal sealed class EpisodeMap(AssetStore assets, int levels, IEventMap? eventMap = null)
{
    public const int EpisodeTotalLevels = Episodes.Levels;
    public const float Width = 640;
    public const float SectionHeight = 3200;

    /// <summary>No level of a long map comes nearer to either edge: the buttons at the side stand there.</summary>
    public const float Verge = 84;

    /// <summary>The ground goes on beyond either side of the map, for wide views.</summary>
    public const float GroundWidth = 1420;

    // room for the clouds above the last section
    private const float Sky = 225;

    private readonly Dictionary<int, SectionPlan> _plans = [];

    private readonly SectionPlan? _eventPlan = eventMap is null ? null : SectionPlan.Read(assets, eventMap.Drawing);

    /// <summary>None for the main map.</summary>
    public IEventMap? Event => eventMap;

    public string Theme => eventMap?.Theme ?? "";

    /// <summary>More, once an episode has been downloaded.</summary>
    public int Levels { get; set; } = levels;

    public int Sections => Math.Max(1, Levels / EpisodeTotalLevels);

    public int SectionLevels => eventMap is null ? EpisodeTotalLevels : Levels;

    /// <summary>The stretches of ground from the foot to the top.</summary>
    public int GroundTiles => _eventPlan?.Ground.Length ?? Sections * SectionPlan.GroundTiles;

    public float Summit => Sections * SectionHeight;

    public float Height => _eventPlan?.Height ?? Summit + Sky;

    /// <summary>The section of a level, from 1.</summary>
    public static int SectionOf(int level) => Episodes.SectionOf(level);

    /// <summary>The drawn section that a section looks like.</summary>
    public static int DrawnAs(int section) => Episodes.DrawnAs(section);

    /// <summary>In which season a section lies. The map of an event has its own look.</summary>
    public Season SeasonOf(int section) => eventMap is null ? Episodes.SeasonOf(section) : Season.Spring;

    public SectionPlan PlanOf(int section)
    {
        if (_eventPlan is not null)
            return _eventPlan;
        if (!_plans.TryGetValue(section, out var plan))
            _plans[section] = plan = SectionPlan.Read(assets, DrawnAs(section), SeasonOf(section));
        return plan;
    }

    /// <summary>Where a level's button stands; x counts from the map's left, y from its foot.</summary>
    public Vector2 PlaceOf(int level) =>
        Find(level).Place + new Vector2(0, eventMap is null ? (SectionOf(level) - 1) * SectionHeight : 0);

    /// <summary>The shoulder of a level's button where the player's pin has room: -1 left, 1 right.</summary>
    public float FrameSideOf(int level) => Find(level).FrameSide;

    /// <summary>
    /// From a level's button to the nearest spot for a round thing, clear of all buttons and the player's pin, and if
    /// possible of the verges. What <paramref name="marksLevel"/> also stands clearly nearer to it than to the next.
    /// </summary>
    public Vector2 SpotBeside(int level, float width, int playersLevel, bool marksLevel = false,
        IReadOnlyList<(Vector2 Place, float Width)>? others = null)
    {
        const float Button = 48;
        var (middle, side, reach) = (PlaceOf(level), FrameSideOf(level), Button + width / 2);
        var player = PlaceOf(playersLevel) + new Vector2(FrameSideOf(playersLevel) * 38, 86);
        var taken = Enumerable.Range(level - 4, 9)
            .Where(other => other != level && other >= 1 && other <= Sections * EpisodeTotalLevels)
            .Select(PlaceOf).Append(player).ToList();
        float[] turns = marksLevel ? [0.4f, 0, 0.8f, -0.4f, 1.2f, -0.8f, -1.2f] : [0, 0.5f, -0.5f, 1, -1, 1.5f, -1.5f];
        var spots = from lead in marksLevel ? (float[])[1.5f, 1.35f, 1.2f, 1, 0] : [0]
                    from verge in (float[])[Verge, 0]
                    from distance in (float[])[1.02f, 1.5f, 2]
                    from turn in turns
                    from way in (float[])[side, -side]
                    let spot = new Vector2(way * MathF.Cos(turn), MathF.Sin(turn)) * reach * distance
                    where MathF.Abs(middle.X + spot.X - Width / 2) <= (Width - width) / 2 - verge
                        && taken.TrueForAll(place =>
                            Vector2.Distance(place, middle + spot) >= reach * Math.Max(1, distance * lead))
                        && others?.Any(one =>
                            Vector2.Distance(one.Place, middle + spot) < (one.Width + width) / 2) is not true
                    select spot;
        return spots.FirstOrDefault(new Vector2(side * reach, 0));
    }

    /// <summary>The first and the last section that are kept ready while the view's foot is here.</summary>
    public (int First, int Last) ReadyAround(float viewFoot) => (
        Math.Clamp((int)MathF.Ceiling(viewFoot / SectionHeight) - 1, 1, Sections),
        Math.Clamp((int)MathF.Floor(viewFoot / SectionHeight) + 2, 1, Sections));

    private SectionPlan.LevelPlace Find(int level) =>
        _eventPlan?.Places[Math.Min(level, _eventPlan.Places.Length) - 1]
        ?? PlanOf(SectionOf(level)).Places[(level - 1) % EpisodeTotalLevels];
}
