using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Leaderboard;

/// <summary>
/// Knows other players' scores on the levels around the player, and fetches more ten levels before they run out.
/// </summary>
public sealed class LeaderBoardManager_LC : Singleton<LeaderBoardManager_LC>
{
    private const int LevelSlotLimit = 25;
    private const int RefetchWithin = 10;
    private const int LastGeneratedLevel = 5;

    private readonly Dictionary<string, List<LeaderBoard>> _files = [];
    private GameTask? _fetch;
    private bool _isSyncCompleted;
    private bool _isNewcomer;

    public static bool IsLeaderboardEneabled =>
        Constants.IsAgeAbove13 && RemoteConfig.Instance.LeaderboardLevelCompleteEnabled;

    private GeneratedPlayers Generated => field ??= new(Host.Effects);

    /// <summary>Reads the level's file now, so that the win need not wait for it.</summary>
    public void GetLevelDetailsOnlevelStart(int level) => PlayersAround(level);

    public bool IsLevelDetailsAvailableInXML(int level) => PlayersAround(level).Count > 0;

    /// <summary>
    /// The level's list with the player in it, behind those with the same score. Each name stands once.
    /// </summary>
    public IReadOnlyList<RankEntry> GetLevelDetailsOnLevelComplete(int level, int currentScore)
    {
        var players = PlayersAround(level).FindAll(player => player.LevelDetails.GetValueOrDefault(level) > 0);
        if (players.Count == 0 && level <= LastGeneratedLevel && _isNewcomer)
            players.AddRange(Generated.On(level));
        return Ranks.Of(players.DistinctBy(player => player.UserName)
            .Select(player => new RankEntry(player.UserName, player.LevelDetails[level], player.AvatarId))
            .Append(new("", currentScore, IsOwn: true)));
    }

    /// <summary>After each sync.</summary>
    public void GetLeaderBoardScoreDetails()
    {
        _isSyncCompleted = true;
        GetNextSlotLevelData();
    }

    /// <summary>Fetches the next stretch of levels, if it is time.</summary>
    public void GetNextSlotLevelData()
    {
        var (level, fetched) = (UserProfile.LastUnlokedLevel, LeaderBoardPreferences.LastLevelFetched.Value);
        if (!_isSyncCompleted || _fetch is { IsOver: false } || !Gateway.IsOpen || !IsLeaderboardEneabled
            || TunedValues.LeaderBoardLevelSlot.Value <= 0 || fetched - level > RefetchWithin
            || fetched >= UserProfile.TotalLevels)
            return;
        var known = ScoreFiles.Read(Math.Max(level, fetched), ScoreFiles.GetMinAndMaxRange(level, LevelSlotLimit).Min);
        _fetch = Run(new ReferencePlayers(Generated).Fetch([.. known.Select(player => player.UId)], AddDetailsInXMl));
    }

    /// <summary>Who begins in this run meets generated players on the first levels, until real ones are known.</summary>
    internal void GetDummyUsersData() => _isNewcomer =
        UserProfile.LastUnlokedLevel < LastGeneratedLevel && LeaderBoardPreferences.LastLevelFetched.Value == 0;

    /// <summary>Another player has other levels before them.</summary>
    internal void ForgetProgress()
    {
        _fetch?.Stop();
        LeaderBoardPreferences.LastLevelFetched.Delete();
    }

    protected override void OnWake()
    {
        ProfilePreferences.SetAvatarByUser.Delete();
        Host.Paused.Connect(this, GetNextSlotLevelData);
        Host.Resumed.Connect(this, GetNextSlotLevelData);
    }

    private List<LeaderBoard> PlayersAround(int level)
    {
        if (_files.TryGetValue(ScoreFiles.NameOf(level), out var players))
            return players;
        players = _files[ScoreFiles.NameOf(level)] = [.. ScoreFiles.Read(level)];
        players.ForEach(player => Generated.DeleteNameFromList(player.UserName));
        return players;
    }

    private void AddDetailsInXMl(IReadOnlyList<LeaderBoard> players)
    {
        ScoreFiles.Write(players);
        _files.Clear();
        var stored = LeaderBoardPreferences.LastLevelFetched;
        stored.Value = players.SelectMany(player => player.LevelDetails.Keys).Append(stored.Value).Max();
    }
}
