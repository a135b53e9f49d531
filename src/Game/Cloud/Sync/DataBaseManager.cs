using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Sync.Levels;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>
/// The front of the player's progress in the cloud. All members are called on the class. While the cloud is off or out
/// of reach its calls do nothing, answer false and call nobody back.
/// </summary>
public sealed class DataBaseManager : Singleton<DataBaseManager>
{
    private readonly CloudQueue _queue = new();
    private readonly Signal _onUserCoinDetailFetched = new();
    private readonly Signal _onProgressChanged = new();
    private readonly Signal _onSessionUpdate = new();
    private readonly Signal _onUserChanged = new();
    private readonly Signal _onEventsEnded = new();
    private readonly SyncSigns _signs = new();
    private readonly ProfileRow _profileRow = new();
    private readonly SyncCompleted _syncCompleted;
    private readonly ProfileSync _profile;
    private readonly LevelSync _levels;
    private readonly FullSync _sync;

    public DataBaseManager()
    {
        _syncCompleted = new SyncCompleted(this);
        _profile = new ProfileSync(_profileRow);
        _levels = new LevelSync(this, _queue);
        _sync = new FullSync(_profile, _levels, _syncCompleted);
    }

    /// <summary>The cloud's balances have been looked at, by a sync or by <see cref="GetUserCoin"/>.</summary>
    public static Signal OnUserCoinDetailFetched => Instance._onUserCoinDetailFetched;

    /// <summary>A sync has brought further levels, or another player's.</summary>
    public static Signal OnProgressChanged => Instance._onProgressChanged;

    /// <summary>
    /// A session has begun, the cloud can be reached and no sync runs: the time to look for new content.
    /// </summary>
    public static Signal OnSessionUpdate => Instance._onSessionUpdate;

    /// <summary>The device switches to another player: what runs for the former one stops, and stays stored.</summary>
    public static Signal OnUserChanged => Instance._onUserChanged;

    /// <summary>The device joins or becomes another cloud player: every running event and tournament ends.</summary>
    public static Signal OnEventsEnded => Instance._onEventsEnded;

    public static SyncSigns Signs => Instance._signs;

    /// <summary>The profile's row, with places for what the areas keep in it.</summary>
    public static ProfileRow ProfileRow => Instance._profileRow;

    /// <summary>The steps that end a sync, to which the areas add.</summary>
    public static SyncCompleted SyncCompleted => Instance._syncCompleted;

    public static bool IsSyncInProgress => Instance._sync.IsRunning;

    /// <summary>A sync of this player has completed in this run.</summary>
    public static bool IsSyncBefore => Instance._sync.IsDone;

    /// <summary>The device has switched to another player, whose first sync has not completed yet.</summary>
    public static bool IsUserChanged => CloudPreferences.UserChanged.Value > 0;

    /// <summary>Counts the switches of player in this run.</summary>
    internal int PlayerNumber { get; private set; }

    /// <summary>
    /// Shows the overlay, which takes all input away. Who shows it takes it down: a sync beside them leaves it.
    /// </summary>
    /// <param name="shouldCallDisableLoading">Takes it down by force after the delay.</param>
    /// <param name="delay">Seconds.</param>
    public static void EnableCommonSync(
        bool shouldCallDisableLoading, double delay = UserProfile.DefaultThresoldTime) =>
        Signs.EnableCommonSync(shouldCallDisableLoading, delay);

    public static void DisableCommonSync(bool disableForcefully = false) => Signs.DisableCommonSync(disableForcefully);

    /// <summary>Runs a full sync.</summary>
    /// <param name="uniqueId">Another cloud player whom the device's own joins; empty: none.</param>
    /// <param name="callback">Hears how it ended.</param>
    public static bool GetUserProfileData(string uniqueId = "", Action<RequestStatus>? callback = null)
    {
        // stored, so that a later sync makes up for one that fails
        if (uniqueId.Length > 0 && uniqueId != UserProfile.UniqueId)
            CloudPreferences.UniqueIdToMerge.Value = uniqueId;
        return Start(nameof(GetUserProfileData), Instance._sync.Run, callback);
    }

    public static void GetProfileWithDelay(double delay) => Instance.After(delay, () => GetUserProfileData());

    /// <summary>Writes the whole profile row.</summary>
    /// <param name="shouldUpdateRequest">The caller waits behind the overlay, which goes when the call ends.</param>
    /// <param name="callback">Hears how it ended.</param>
    public static bool UpdateUserProfileData(
        bool shouldUpdateRequest = false, Action<RequestStatus>? callback = null) =>
        Start(nameof(UpdateUserProfileData), Instance.WriteProfile, EndingRequest(shouldUpdateRequest, callback));

    /// <summary>Writes the balances and the number of purchases.</summary>
    /// <inheritdoc cref="UpdateUserProfileData"/>
    public static bool UpdateUserProfileCoins(
        bool shouldUpdateRequest = false, Action<RequestStatus>? callback = null) =>
        Start(
            nameof(UpdateUserProfileCoins),
            () => Instance._sync.WithRow(Instance._profile.WriteCoins),
            EndingRequest(shouldUpdateRequest, callback));

    /// <summary>
    /// Takes over the cloud's balances, with what this device has earned and spent since it sent its own.
    /// </summary>
    public static bool GetUserCoin(Action<RequestStatus>? callback = null) =>
        Start(nameof(GetUserCoin), ProfileSync.ReadCoins, callback);

    /// <summary>
    /// Asks for gifts that any of the player's devices could give, and answers with those that are this one's now.
    /// </summary>
    /// <param name="kind">As in <see cref="Grants.Once"/>, by which they are then given at once.</param>
    /// <param name="ids">Which of them.</param>
    public static Answer<List<string>> Claim(string kind, IReadOnlyList<string> ids)
    {
        var (cloud, claims) = (Instance, UserProfile.File.Claims);
        var marks = ids.Select(id => UserFile.MarkOf(kind, id)).ToList();
        claims.UnionWith(marks);
        var written = cloud._queue.Add(
            $"{nameof(Claim)} {string.Join(' ', marks)}", () => cloud._sync.WithRow(cloud._profile.WriteCoins));
        written.Watch(_ => claims.ExceptWith(marks));
        return written.Map(_ => ids.Where((_, i) => SharedGoods.HasClaimed(marks[i])).ToList());
    }

    /// <summary>Hears what the player's other devices have given: <see cref="Grants.WasGivenElsewhere"/>.</summary>
    public static bool ReadGrants(Action<RequestStatus> callback) =>
        CloudCall.Start(nameof(ReadGrants), ProfileSync.ReadGrants, callback);

    /// <summary>Writes the row of a level of the main map.</summary>
    public static bool UpdateUserLevelData(int level) =>
        Start($"{nameof(UpdateUserLevelData)} {level}", () => Instance._sync.Once().Next(_ => LevelSync.Write(level)));

    /// <summary>
    /// Goes well only when the cloud holds all of the player's profile and levels: not where they have gone on playing.
    /// </summary>
    public static Answer<Done> UploadProgress()
    {
        var (cloud, sent) = (Instance, 0L);
        return cloud._queue.Add(nameof(GetUserProfileData), cloud._sync.Run)
            .Next(_ =>
            {
                sent = Won();
                return cloud._levels.Upload;
            })
            .Next(_ => cloud._queue.Add(nameof(UpdateUserProfileData), cloud.WriteProfile))
            .Next(_ => Gateway.Tables.Secure())
            // judged in the very step in which the caller goes on
            .Check(done => SharedGoods.AreSent && Won() == sent
                ? Reply<Done>.Of(done) : Reply<Done>.Failed("the cloud lacks the newest coins or levels"));

        static long Won() => UserProfile.LevelDetails.Sum(level => (long)level.LevelScore + level.LevelStar);
    }

    /// <summary>
    /// Takes up what a player has left on this computer: now, and after each switch as soon as their levels are here.
    /// </summary>
    public static void ForEachPlayer(Action takeUp)
    {
        SyncCompleted.Add(SyncStep.UserChanged, takeUp);
        if (!IsUserChanged)
            takeUp();
    }

    public static void EndRunningEvents()
    {
        OnEventsEnded.Emit();
        UserProfile.EndTrophyTournament();
    }

    /// <summary>Reads anew what may have changed since the last session.</summary>
    public static void CallOnSessionUpdate()
    {
        if (!Gateway.IsOpen)
            return;
        RemoteConstants.Instance.GetAllConstantsValues();
        if (!IsSyncInProgress)
            OnSessionUpdate.Emit();
    }

    internal void ForgetPlayer()
    {
        PlayerNumber++;
        _queue.Clear();
        _sync.Forget();
    }

    protected override void OnWake() => Object.Add(_signs);

    private static bool Start(string name, Func<Answer<Done>> call, Action<RequestStatus>? callback = null)
    {
        if (!Gateway.IsOpen)
            return false;
        Instance._queue.Add(name, call).Report(name, callback);
        return true;
    }

    private static Action<RequestStatus>? EndingRequest(bool isRequest, Action<RequestStatus>? callback) =>
        !isRequest ? callback : status =>
        {
            Signs.DecreaseRequestCounter();
            DisableCommonSync();
            callback?.Invoke(status);
        };

    private Answer<Done> WriteProfile() => _sync.WithRow(_profile.Write);
}
