using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Identity;

namespace Marrowbloom.Game.Tournaments.Leaderboard;

/// <summary>
/// Names for players who have none, and five players who stand on the first levels until real ones have come.
/// </summary>
internal sealed class GeneratedPlayers(RandomStream chance)
{
    private const int Count = 5;

    private readonly List<string> _dummyNames = [];

    private IReadOnlyList<string> AllNames => field ??=
        (ScoreFiles.Packaged("LeaderboardName-dummy").Element("DummyNames")?.Value ?? "")
        .Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private IReadOnlyList<LeaderBoard> Players => field ??= GetDummyUsersData();

    public IEnumerable<LeaderBoard> On(int level) => Players.Where(player => player.LevelDetails.ContainsKey(level));

    /// <summary>None comes twice before all have come.</summary>
    public string GetRandomName()
    {
        if (_dummyNames.Count == 0)
        {
            _dummyNames.AddRange(AllNames.DefaultIfEmpty("?"));
            chance.Shuffle(_dummyNames);
        }

        var name = _dummyNames[^1];
        _dummyNames.RemoveAt(_dummyNames.Count - 1);
        return name;
    }

    /// <summary>A real player goes by it.</summary>
    public void DeleteNameFromList(string name) => _dummyNames.Remove(name);

    public int GetUserRandomAvatarId() => chance.Pick(UserAvatar.All).AvatarId;

    private List<LeaderBoard> GetDummyUsersData()
    {
        var players = Enumerable.Range(1, Count)
            .Select(number => new LeaderBoard($"dummy_{number}", GetRandomName(), GetUserRandomAvatarId())).ToList();
        foreach (var level in ScoreFiles.Packaged("DummyScores").Elements("Level"))
        {
            foreach (var (player, score) in players.Zip(level.Elements("score")))
                player.LevelDetails.TryAdd(level.Whole("id"), score.Whole("value", 5000));
        }

        return players;
    }
}
