using System.Text.Json;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>Lives, wishes and invitations on their way between the player and their friends.</summary>
public sealed class AppRequests
{
    /// <summary>The most friends of one request.</summary>
    public const int BatchSize = 50;

    internal const string GrantKind = "Request";

    private static readonly TimeSpan TimeBetweenLives = TimeSpan.FromDays(1);

    private readonly GameDataManager _livesSent = new();
    private List<AppRequestsData> _received = [];

    // the login for which a list is on its way
    private PlayingFriendsData? _asking;

    /// <summary>What waits in the inbox: one life and one wish of each friend at most.</summary>
    public IReadOnlyList<AppRequestsData> Received => _received;

    /// <summary><see cref="Received"/> has come, or has changed.</summary>
    public Signal OnApprequestListReceived { get; } = new();

    private static double Now => (GameHost.Current.Clock.Utc - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>
    /// Answers with the ids of those who got it: none when it was cancelled. A friend gets one life a day.
    /// </summary>
    public Answer<IReadOnlyList<string>> SendAppRequest(RequestKind kind, IEnumerable<FriendData> recipients)
    {
        var meId = SocialIdentity.MeId;
        return Send(kind, recipients).Map(ids =>
        {
            foreach (var friend in FacebookManager.Friends.Playing)
            {
                if (kind != RequestKind.SendLife || !ids.Contains(friend.Id))
                    continue;
                _livesSent.Remove_FBAppRequestNode(meId, friend.Id, kind.Data);
                _livesSent.Insert_FBAppRequestNode(meId, friend.Id, kind.Data, Now);
                friend.CanSendLife = false;
            }

            return ids;
        });
    }

    /// <summary>Asks what has come. A list that can't be read leaves the one that is held.</summary>
    public void GetAppRequestData()
    {
        if (FacebookManager.Me is not { } me || _asking == me || !FacebookManager.IsUserFriendsPermission)
            return;
        _asking = me;
        var friends = FacebookManager.Friends;
        friends.GetPlayingFriendsList().Next(_ => GraphCall.GetAll("/me/apprequests"))
            // a sender may have become a friend since the friends were read
            .Next(items => friends.GetPlayingFriendsList(anew: items.Exists(IsFromStranger)).Map(_ => items))
            .ForThisLogin().Do(Take)
            .Report(nameof(GetAppRequestData), _ =>
            {
                _asking = _asking == me ? null : _asking;
                UpdateRequest();
                OnApprequestListReceived.Emit();
            });
    }

    /// <summary>Gives the player the lives among these requests, and sends one to each friend who asks.</summary>
    /// <param name="requests">Some of <see cref="Received"/>.</param>
    /// <param name="taking">Hears which lives come, while they are still listed.</param>
    /// <param name="failed">Hears that none can come, for the cloud does not say whose they are.</param>
    public void Accept(
        IEnumerable<AppRequestsData> requests,
        Action<IReadOnlyList<AppRequestsData>>? taking = null,
        Action? failed = null)
    {
        var byKind = requests.Intersect(_received).ToLookup(request => request.Kind);
        TakeLives([.. byKind[RequestKind.SendLife].Select(gift => gift.RequestId)], taking, failed);
        AnswerAsks(new(byKind[RequestKind.AskLife].Chunk(BatchSize)));
    }

    /// <summary>Works out anew who may get a life.</summary>
    internal void UpdateRequest()
    {
        var (meId, data, now) = (SocialIdentity.MeId, RequestKind.SendLife.Data, GameHost.Current.Clock.Utc);
        foreach (var friend in FacebookManager.Friends.Playing)
        {
            friend.CanSendLife = !(now - _livesSent.Get_RequestTimeStamp(meId, friend.Id, data) <= TimeBetweenLives);
            if (friend.CanSendLife)
                _livesSent.Remove_FBAppRequestNode(meId, friend.Id, data);
        }
    }

    internal void Clear()
    {
        _received = [];
        OnApprequestListReceived.Emit();
    }

    private static Answer<IReadOnlyList<string>> Send(RequestKind kind, IEnumerable<FriendData> recipients)
    {
        string[] ids = [.. recipients.Select(friend => friend.Id)];
        if (!FacebookManager.IsUserLoggedIn || ids.Length == 0)
            return Answer.Of<IReadOnlyList<string>>([]);
        var message = Texts.Get(kind.MessageId, FriendData.FirstNameOf(SocialIdentity.MeName));
        return Gateway.Social.Request(new(Texts.Get(kind.TitleId), message, kind.Data, ids));
    }

    private static PlayingFriendsData? SenderOf(JsonElement request) =>
        FacebookManager.Friends.Find(request.Field("from").Text("id"));

    private static bool IsFromStranger(JsonElement request) => SenderOf(request) is null;

    private static void DeleteAppRequests(string requestId) => Gateway.Social.Graph(Verb.Delete, $"/{requestId}");

    private void Take(List<JsonElement> items)
    {
        var received = new List<AppRequestsData>();
        foreach (var item in items.DistinctBy(item => item.Text("id")))
        {
            var (id, data) = (item.Text("id"), item.Text("data"));
            var kind = Array.Find([RequestKind.SendLife, RequestKind.AskLife], known => known.Data == data);
            if (!SocialIdentity.IsId(id) || Grants.WasGivenElsewhere(GrantKind, id))
                continue;
            var sender = SenderOf(item);
            if (data == RequestKind.Invite.Data || Grants.WasGiven(GrantKind, id)
                || received.Exists(other => other.Sender == sender && other.Kind == kind))
                DeleteAppRequests(id);
            else if (sender is not null && kind is not null)
                received.Add(new(id, sender, kind));
        }

        _received = received;
    }

    // the player's other devices list the same lives
    private void TakeLives(string[] ids, Action<IReadOnlyList<AppRequestsData>>? taking, Action? failed)
    {
        if (ids.Length == 0 || FacebookManager.Me is null)
            return;
        DataBaseManager.Claim(GrantKind, ids).ForThisLogin().Do(own =>
        {
            var taken = _received.FindAll(gift => own.Contains(gift.RequestId));
            taking?.Invoke(taken);
            foreach (var gift in taken)
            {
                Finish(gift, static () =>
                {
                    LifeController.Instance.AddLife(1, isNewCycle: false);
                    LifeController.Instance.RefreshTimerData();
                });
            }

            _received.RemoveAll(gift => Grants.WasGivenElsewhere(GrantKind, gift.RequestId));
            OnApprequestListReceived.Emit();
        }).Report(nameof(TakeLives), status =>
        {
            if (status == RequestStatus.Exception)
                failed?.Invoke();
        });
    }

    // an answer is outside the rule of one life a day
    private void AnswerAsks(Queue<AppRequestsData[]> batches)
    {
        if (!batches.TryDequeue(out var asks) || FacebookManager.Me is null)
            return;
        Send(RequestKind.SendLife, asks.Select(ask => ask.Sender)).ForThisLogin().Do(ids =>
        {
            foreach (var ask in asks.Where(ask => ids.Contains(ask.Sender.Id)))
                Finish(ask, static () => { });
            OnApprequestListReceived.Emit();
            if (ids.Count > 0)
                AnswerAsks(batches);
        }).Report(nameof(AnswerAsks));
    }

    /// <summary>
    /// The deletion may fail or come late, so the request is remembered together with what it gave; and until the disk
    /// holds both, a kill must find it again.
    /// </summary>
    private void Finish(AppRequestsData request, Action give)
    {
        Grants.Once(GrantKind, request.RequestId, give, isShared: true);
        _received.Remove(request);
        GameHost.Current.Files.WhenSaved(() => DeleteAppRequests(request.RequestId));
    }
}
