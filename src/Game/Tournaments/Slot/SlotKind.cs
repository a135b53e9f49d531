using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Tournaments.Slot;

/// <summary>All that tells the star tournament from the blast tournament.</summary>
/// <param name="Word">"Star" or "Blast", in texts' ids and in records.</param>
/// <param name="Prefix">Before the names of its windows, sounds and preferences.</param>
/// <param name="Badge">Its picture.</param>
/// <param name="Schedule">A row for each tournament.</param>
/// <param name="Entries">A row for each player in each tournament.</param>
/// <param name="KeptPoints">Where the five levels in a row keep its points.</param>
/// <param name="ShareTextId">What a winner tells their friends.</param>
public sealed record SlotKind(
    string Word, string Prefix, string Badge, Table Schedule, Table Entries, Preference<string> KeptPoints,
    string ShareTextId)
{
    public static readonly SlotKind Star = new(
        "Star", "StarTournament", "icons/event-stars", Tables.StarTournaments, Tables.StarEntries,
        ProfilePreferences.LevelFiveStars, "txtSTR_RewardFbMsg");

    public static readonly SlotKind Blast = new(
        "Blast", "Tournament", "icons/event-blast", Tables.BlastTournaments, Tables.BlastEntries,
        ProfilePreferences.LevelFiveBlasts, "txtRewardFbMsg");

    public bool IsStar => ReferenceEquals(this, Star);

    public SlotPreferences Stored { get; } = new(Prefix);

    public int MinLevel => IsStar
        ? RemoteConfig.Instance.StarTournament_MinLevel
        : RemoteConfig.Instance.BlastTournament_MinLevel;

    public string TitleId => $"txt{Word}Tournament";

    public string TextId => $"txt{Word}TournamentText";

    public string RankingScreen => Prefix;

    public string StartScreen => Prefix + "StartScreen";

    public string WinnerScreen => Prefix + "_Winner";

    public string ClosedScreen => Prefix + "ClosedScreen";

    public string RescueScreen => Prefix + "RescueScreen";
}
