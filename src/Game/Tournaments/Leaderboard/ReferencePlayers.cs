using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Identity;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Tournaments.Leaderboard;

/// <summary>
/// One fetch from the cloud: players who are far enough ahead, and their scores on the next stretch of levels. Those
/// who are known already are kept, so that the player meets the same names again.
/// </summary>
internal sealed class ReferencePlayers
{
    private const int Enough = 150;
    private const int Most = 200;

    private readonly GeneratedPlayers _generated;
    private readonly int _levelSlot = TunedValues.LeaderBoardLevelSlot.Value;
    private readonly int _usersLimit;
    private readonly int _last = UserProfile.TotalLevels;
    private readonly int _first;
    private readonly List<LeaderBoard> _finalUserList = [];

    public ReferencePlayers(GeneratedPlayers generated)
    {
        _generated = generated;
        var fetched = LeaderBoardPreferences.LastLevelFetched.Value;
        _first = Math.Min(_last, Math.Max(UserProfile.LastUnlokedLevel, fetched > 1 ? fetched + 1 : 1));
        // a limit of 0 lets nobody join those who are known, but some have to be the first
        _usersLimit = TunedValues.LeaderBoardUserCount.Value is > 0 and var count ? count : fetched > 1 ? 0 : 25;
    }

    // nobody is beyond the last level
    private int LeastLevel => Math.Min(_last, _first.Plus(_levelSlot));

    /// <param name="known">The ids of the players whom the device has met.</param>
    /// <param name="fetched">Not called if a query fails.</param>
    public IEnumerator<Wait> Fetch(IReadOnlyList<string> known, Action<IReadOnlyList<LeaderBoard>> fetched)
    {
        // who is known may be nearer than strangers
        var leastKnown = Math.Min(_last, LeaderBoardPreferences.LastLevelFetched.Value.Plus(_levelSlot));
        foreach (var id in known)
        {
            var row = Gateway.Tables.Load(Tables.Profile, new(id));
            yield return row.Arrived;
            if (row.Reply is { IsOk: true, Value: { } profile } && profile.Int("LastUnlockedLevel") >= leastKnown)
                Take(profile);
        }

        var (near, far) = (new List<Row>(), new List<Row>());
        var highest = _finalUserList.Count < _usersLimit ? Math.Min(_last, LeastLevel.Plus(_levelSlot - 1)) : 0;
        for (var level = LeastLevel; level <= highest && near.Count < Enough; level++)
        {
            Key? after = null;
            do
            {
                var page = Gateway.Tables.Query(PlayersOn(level), after);
                yield return page.Arrived;
                if (HasFailed(page, "GetLatestUsersListHelper"))
                    yield break;
                foreach (var row in page.Reply.Value.Rows)
                    (row.Text("CountryCode") == InAppDataManager.CurrancyCode ? near : far).Add(row);
                after = page.Reply.Value.Next;
            }
            while (after is not null && near.Count < Enough);
        }

        OnReferenceUserFetched(near, far);
        foreach (var player in _finalUserList)
        {
            var scores = Gateway.Tables.QueryAll(ScoresOf(player));
            yield return scores.Arrived;
            if (HasFailed(scores, "GetLevelScoreFronUIDHelper"))
                yield break;
            foreach (var row in scores.Reply.Value.Where(row => row.Int("LevelNo") > 0))
                player.LevelDetails.TryAdd(row.Int("LevelNo"), row.Int("LevelScore"));
        }

        fetched(_finalUserList);
    }

    private static bool HasFailed<T>(Answer<T> answer, string name)
    {
        if (answer.Reply.Error is { } error)
            CloudCall.DebugLogs(name, error);
        return !answer.Reply.IsOk;
    }

    private static Query PlayersOn(int level) => new(Tables.Profile, level)
    {
        Index = Tables.ByLastUnlockedLevel,
        IsDescending = true,
        Attributes = ["Unique_Id", "UserName", "AvatarId", "CountryCode", "UpdatedDateTime"],
        Limit = 75,
    };

    private Query ScoresOf(LeaderBoard player) => new(Tables.Levels, player.UId)
    {
        Range = _first,
        RangeTo = Math.Min(_last, _first.Plus(_levelSlot - 1)),
        IsDescending = true,
    };

    // players of other regions only fill up
    private void OnReferenceUserFetched(List<Row> near, List<Row> far)
    {
        var chance = GameHost.Current.Effects;
        chance.Shuffle(far);
        if (near.Count < Enough)
            near.AddRange(far.Take(Most - near.Count));
        chance.Shuffle(near);
        foreach (var row in near.TakeWhile(_ => _finalUserList.Count < _usersLimit))
            Take(row);
    }

    private void Take(Row profile)
    {
        var (id, name, avatar) = (profile.Text("Unique_Id"), profile.Text("UserName"), profile.Int("AvatarId"));
        if (id == UserProfile.UniqueId || _finalUserList.Exists(player => player.UId == id))
            return;
        _finalUserList.Add(new(
            id,
            name is "" or SocialIdentity.DefaultName ? _generated.GetRandomName() : name,
            UserAvatar.PictureOf(avatar) is not null ? avatar : _generated.GetUserRandomAvatarId()));
    }
}
