using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Cloud.Content.NewLevels;

/// <summary>
/// Lets the map grow by whole episodes. Those on the device are read at the start, without consent or network; the
/// others that the cloud announces are fetched one after the other, and each counts only once all of it is there.
/// </summary>
public sealed class UpdateManager : Singleton<UpdateManager>
{
    /// <summary>The episodes that came with the game.</summary>
    public const int PredefinedEpisodes = UserProfile.PackagedLevels / Episodes.Levels;

    private readonly List<RuntimeEpisodeDetails> _episodes = [];
    private bool _hasAsked;

    // stays set after a pass that failed: the next start tries again
    private bool _isDownloading;

    /// <summary>The map has thirty more levels.</summary>
    public Signal OnEpisodeAdded { get; } = new();

    /// <summary>The downloaded episodes in their order, without a gap.</summary>
    public IReadOnlyList<RuntimeEpisodeDetails> EpisodeDetails => _episodes;

    /// <summary>Which tip goes with which level. No episode brings any yet.</summary>
    public List<(int HintId, int LevelNo)> LevelHintDetails { get; } = [];

    /// <summary>The episodes that were announced beyond the packaged ones.</summary>
    public static int RuntimeEpisodes => Math.Max(0, (Announced.Value / Episodes.Levels) - PredefinedEpisodes);

    private static Preference<int> Announced => ContentPreferences.LevelUpdateForVersion(UserProfile.AppVersion);

    private int NextEpisode => PredefinedEpisodes + _episodes.Count + 1;

    private bool IsComplete => _episodes.Count >= RuntimeEpisodes;

    public static TreasureType GetRewardType(string name) => name switch
    {
        "gold" => TreasureType.Gold,
        "silver" => TreasureType.Silver,
        _ => TreasureType.Wood,
    };

    /// <summary>
    /// Takes up what was announced earlier, and asks once a run for more when the last packaged episode is reached.
    /// </summary>
    public void CheckForUnlockedLevelAndEpsiodeSync()
    {
        CheckForRuntimeEpisodes();
        if (_hasAsked || !Gateway.IsOpen || Episodes.SectionOf(UserProfile.LastUnlokedLevel) < PredefinedEpisodes)
            return;
        _hasAsked = true;
        Gateway.Tables.Load(Tables.EpisodeUpdates, new(UserProfile.AppVersion, UserProfile.PlatForm))
            .Do(row => CheckForNewEpisode(row?.Int("TotalLevels") ?? 0))
            .Report("GetEpisodeUpdateData");
    }

    /// <param name="newLevels">All the levels that this version of the game may have. It never gets less.</param>
    public void CheckForNewEpisode(int newLevels)
    {
        if (newLevels > Announced.Value)
            Announced.Value = newLevels;
        CheckForRuntimeEpisodes();
    }

    public void AddHintData(IEnumerable<RuntimeEpisodeDetails.LoadingTip> tips) => LevelHintDetails.AddRange(
        tips.SelectMany(tip => EpisodeFile.Levels(tip.LevelDetails).Select(level => (tip.TipId, level))));

    protected override void OnWake()
    {
        if (ContentPreferences.OldVersion.IsSet && ContentPreferences.OldVersion.Value != UserProfile.AppVersion)
            DeleteOldFiles(ContentPreferences.LastVersionStaticEpisodes.Value);
        ContentPreferences.OldVersion.Value = UserProfile.AppVersion;
        ContentPreferences.LastVersionStaticEpisodes.Value = PredefinedEpisodes;
        AddEpisodeDataIfAvailable();
    }

    private static IEnumerable<int> LevelsOf(int episode) =>
        Enumerable.Range(((episode - 1) * Episodes.Levels) + 1, Episodes.Levels);

    /// <summary>Removes the downloads of the episodes that this version has packaged.</summary>
    private static void DeleteOldFiles(int lastStaticEpisodes)
    {
        var folder = DownloadedLevels.OfEpisodes;
        for (var episode = Math.Max(0, lastStaticEpisodes) + 1; episode <= PredefinedEpisodes; episode++)
        {
            var names = LevelsOf(episode)
                .SelectMany(level => LevelFiles.Suffixes.Select(suffix => LevelFiles.NameOf(level, suffix)));
            foreach (var name in names.Append(EpisodeFile.NameOf(episode)).Where(folder.Has))
                folder.Delete(name);
        }
    }

    private void AddEpisodeDataIfAvailable()
    {
        while (!IsComplete && ContentPreferences.XmlDownloaded(NextEpisode).Value)
        {
            if (!ParseXMLDataToList(NextEpisode))
                return;
        }
    }

    private void CheckForRuntimeEpisodes()
    {
        if (_isDownloading || IsComplete || !Gateway.IsOpen)
            return;
        _isDownloading = true;
        StartNewEpisodeDownload(NextEpisode).Report(nameof(StartNewEpisodeDownload), status =>
        {
            _isDownloading = status != RequestStatus.Success;
            CheckForRuntimeEpisodes();
        });
    }

    private Answer<Done> StartNewEpisodeDownload(int episode)
    {
        var folder = Location.Content(LevelFiles.GetEpisodeBucketName(episode));
        return Downloads.List(folder, "").Next(listed =>
        {
            var names = listed.Where(name => name.Length > 0).ToLookup(name => LevelFiles.IsOfEpisode(name, episode));
            foreach (var stranger in names[false])
                Host.Log($"'{stranger}' is no file of episode {episode}: it is skipped.");
            return Downloads.Fetch(new DownloadedLevelShelf(DownloadedLevels.OfEpisodes, episode), folder, names[true])
                .Check(present => present.Count == names[true].Count() && ParseXMLDataToList(episode)
                    ? Reply<Done>.Of(default)
                    : Reply<Done>.Failed($"episode {episode} is not complete"));
        });
    }

    /// <summary>Adds the episode to the game, if its file is sound and all its levels are on the device.</summary>
    private bool ParseXMLDataToList(int episode)
    {
        var folder = DownloadedLevels.OfEpisodes;
        if (folder.Read(EpisodeFile.NameOf(episode)) is not { } text
            || !EpisodeFile.TryRead(text, episode, out var details, out _)
            || !LevelsOf(episode).All(level => folder.Has(LevelFiles.NameOf(level))))
            return false;
        _episodes.Add(details);
        var hard = LevelDifficultiesGetter.Instance.HardLevelDataFromList;
        hard.AddRange([.. details.HardLevels.Except(hard)]);
        ContentPreferences.XmlDownloaded(episode).Value = true;
        UserProfile.AddRuntimeLevels(Episodes.Levels);
        OnEpisodeAdded.Emit();
        return true;
    }
}
