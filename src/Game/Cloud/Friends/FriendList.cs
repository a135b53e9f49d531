using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>The friends of the account that is logged in, with how far the cloud says they have come.</summary>
public sealed class FriendList
{
    private readonly List<PlayingFriendsData> _playing = [];
    private readonly List<InvitableFriendsData> _invitable = [];
    private readonly HashSet<int> _fetchedLevels = [];
    private Answer<Done>? _fetch;

    /// <summary>The friends who play, without the player.</summary>
    public IReadOnlyList<PlayingFriendsData> Playing => _playing;

    /// <summary>Empty while invitations are off.</summary>
    public IReadOnlyList<InvitableFriendsData> Invitable => _invitable;

    /// <summary>One of the lists has come, or was emptied.</summary>
    public Signal OnListReceived { get; } = new();

    /// <summary>The cloud has answered for every friend, or the friends are gone.</summary>
    public Signal OnFriendsLastUnlockedLevelFetched { get; } = new();

    public PlayingFriendsData? Find(string id) => _playing.Find(friend => friend.Id == id);

    /// <summary>The friends on a map of so many levels, by the level that they have come to, from the lowest.</summary>
    public IEnumerable<IGrouping<int, PlayingFriendsData>> ByLevel(int totalLevels) => _playing
        .Where(friend => friend.LastUnlockedLevel >= 1 && friend.LastUnlockedLevel <= totalLevels)
        .GroupBy(friend => friend.LastUnlockedLevel).OrderBy(level => level.Key);

    /// <summary>
    /// Answers once the list has come. It is asked for only when it hasn't yet, or when it is to be read anew.
    /// </summary>
    public Answer<Done> GetPlayingFriendsList(bool anew = false)
    {
        if (FacebookManager.Me is not { } me || !FacebookManager.IsUserFriendsPermission)
            return Answer.Error<Done>("the friends may not be read");
        if (_fetch is { HasArrived: false } || (_fetch is { Reply.IsOk: true } && !anew))
            return _fetch;
        return _fetch = GraphCall.GetAll("/me/friends").ForThisLogin().Do(people =>
        {
            var known = _playing.Select(friend => friend.Id).Append(me.Id).ToHashSet();
            foreach (var person in people.Where(person => IsNew(person.Text("id"), known)))
                _playing.Add(new(person.Text("id"), GraphCall.NameOf(person)));
            FacebookManager.Requests.UpdateRequest();
            _playing.ForEach(FacebookManager.Pictures.Fetch);
            GetFriendsLastUnlockedLevels();
            OnListReceived.Emit();
        });
    }

    public void GetInvitableFriendsList()
    {
        if (FacebookManager.Me is null || !FacebookManager.IsInviteFriendAvaiable || _invitable.Count > 0)
            return;
        GraphCall.GetAll("/me/invitable_friends").ForThisLogin().Do(people =>
        {
            var known = _invitable.Select(friend => friend.Id).ToHashSet();
            foreach (var person in people.Where(person => IsNew(person.Text("id"), known)))
            {
                var url = person.Field("picture").Field("data").Text("url");
                _invitable.Add(new(person.Text("id"), GraphCall.NameOf(person)) { Url = url });
            }

            _invitable.ForEach(FacebookManager.Pictures.Fetch);
            OnListReceived.Emit();
        }).Report(nameof(GetInvitableFriendsList));
    }

    /// <summary>
    /// Answers once every friend who has reached the level has, be it with a failure. It never fails itself.
    /// </summary>
    public Answer<Done> GetUserFriendsLevelsScore(int level)
    {
        if (_fetchedLevels.Contains(level))
            return Answer.Done();
        var friends = _playing.FindAll(friend => friend.LastUnlockedLevel >= level && friend.UniqueId.Length > 0);
        return AskAll(friends, friend => Gateway.Tables.Load(Tables.Levels, new(friend.UniqueId, level)).Do(row =>
        {
            if (row?.Int("LevelScore") is > 0 and var score)
                friend.Scores[level] = Math.Max(score, friend.Scores.GetValueOrDefault(level));
        })).Do(isComplete =>
        {
            if (isComplete && friends.Count > 0)
                _fetchedLevels.Add(level);
        });
    }

    /// <summary>
    /// The player and the friends who have won a level, the best first. Among equals the player stands first.
    /// </summary>
    public IReadOnlyList<FriendsLevelData> RankingOf(int level)
    {
        if (FacebookManager.Me is not { } me)
            return [];
        var friends = _playing.Where(friend => friend.Name.Length > 1 && friend.Scores.ContainsKey(level))
            .Select(friend => new FriendsLevelData(friend, friend.Scores[level]));
        return [.. friends.Prepend(new(me, UserProfile.GetLevelData(level)?.LevelScore ?? 0))
            .OrderByDescending(entry => entry.LevelScore)];
    }

    internal void Clear()
    {
        _playing.Clear();
        _invitable.Clear();
        _fetchedLevels.Clear();
        _fetch = null;
        OnListReceived.Emit();
        OnFriendsLastUnlockedLevelFetched.Emit();
    }

    private static bool IsNew(string id, HashSet<string> known) => SocialIdentity.IsId(id) && known.Add(id);

    /// <summary>Asks about all friends at once; the answer says whether none of the calls failed.</summary>
    private static Answer<bool> AskAll(List<PlayingFriendsData> friends, Func<PlayingFriendsData, Answer<Done>> ask)
    {
        if (friends.Count == 0)
            return Answer.Of(true);
        var (all, left, isComplete) = (new Answer<bool>(), friends.Count, true);
        friends.ForEach(friend => ask(friend).Watch(reply =>
        {
            isComplete &= reply.IsOk;
            if (--left == 0)
                all.Give(Reply<bool>.Of(isComplete));
        }));
        return all;
    }

    private void GetFriendsLastUnlockedLevels() =>
        AskAll(_playing, friend => AccountLink.FurthestPlayer(Tables.BySocialId, friend.Id).Do(row =>
        {
            if (row is not null)
                (friend.LastUnlockedLevel, friend.UniqueId) = (row.Int("LastUnlockedLevel"), row.Text("Unique_Id"));
        })).ForThisLogin().Watch(_ =>
        {
            _fetchedLevels.Clear();
            OnFriendsLastUnlockedLevelFetched.Emit();
        });
}
