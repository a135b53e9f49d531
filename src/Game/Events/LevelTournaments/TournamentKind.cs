namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>All that tells the two level tournaments apart.</summary>
/// <param name="Type">Its name is the theme of the level records.</param>
/// <param name="TotalLevels">Also stands in the names of its windows, texts, pictures and level folders.</param>
/// <param name="Drawing">Its map among the drawn sections.</param>
/// <param name="Scenery">The garden behind its levels.</param>
/// <param name="Metal">What its chest is made of.</param>
public sealed record TournamentKind(TournamentTypes Type, int TotalLevels, int Drawing, string Scenery, string Metal)
{
    /// <summary>A lost level leads back to the first.</summary>
    public static readonly TournamentKind Five = new(TournamentTypes.Level_5, 5, 101, "blossom", "wood");

    /// <summary>A lost level is played again.</summary>
    public static readonly TournamentKind Ten = new(TournamentTypes.Level_10, 10, 102, "pond", "silver");

    public static readonly IReadOnlyList<TournamentKind> Both = [Five, Ten];

    public string Theme { get; } = Type.ToString();

    public string Badge => $"icons/event-{TotalLevels}";

    public string Chest => $"icons/chest-{Metal}-closed";

    public string TitleId => $"txtEvent{TotalLevels}Title";

    public static TournamentKind? Named(string name) => Both.FirstOrDefault(kind => kind.Theme == name);

    /// <summary>The name of one of its windows: "Start" gives "LevelTournament_5_Start".</summary>
    public string ScreenName(string window) => $"LevelTournament_{TotalLevels}_{window}";

    /// <summary>Where a level lies among the packaged ones. Repeat runs have levels of their own.</summary>
    public string PathOf(string slot, bool isRepeat, int file) =>
        $"Level{TotalLevels}_{slot}{(isRepeat ? "/upper" : "")}/Level-{file}";
}
