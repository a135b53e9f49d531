using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Levels.Symbols;

namespace Marrowbloom.Game.Cloud.Content.NewLevels;

/// <summary>A downloaded episode, as its file describes it. Each list holds numbers of levels.</summary>
/// <param name="EpisodeNumber">Its section of the map.</param>
/// <param name="EpisodeName">Outside text.</param>
/// <param name="RateButton">After which the result has a button to rate the game.</param>
/// <param name="RatePopup">After which the player is asked for a rating.</param>
/// <param name="FbLogin">After which the player is asked to connect with friends.</param>
/// <param name="HardLevels">Those that wear violet.</param>
public sealed record RuntimeEpisodeDetails(
    int EpisodeNumber,
    string EpisodeName,
    IReadOnlyList<int> RateButton,
    IReadOnlyList<int> RatePopup,
    IReadOnlyList<int> FbLogin,
    IReadOnlyList<int> HardLevels) : IRuntimeEpisode
{
    /// <summary>No episode's file brings any yet.</summary>
    public IReadOnlyList<LevelDifficultiesData> LevelDifficultiesData { get; init; } = [];

    /// <inheritdoc cref="LevelDifficultiesData"/>
    public IReadOnlyList<LevelSymbolData> Levelsymbols { get; init; } = [];

    /// <summary>A tip, and the levels before which it is shown, with commas.</summary>
    public sealed record LoadingTip(int TipId, string LevelDetails);
}
