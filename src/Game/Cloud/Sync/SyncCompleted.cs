using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>
/// What follows a sync. The areas add their work to its steps; each is safe to repeat and fails alone.
/// </summary>
public sealed class SyncCompleted
{
    // above these levels the daily box may hold the powers
    private static readonly (int PowerId, int Level)[] PowerLevels = [(12, 25), (3, 50), (4, 36)];

    private readonly Dictionary<SyncStep, Signal> _steps =
        Enum.GetValues<SyncStep>().ToDictionary(step => step, _ => new Signal());

    private readonly WorkOwner _owner;

    internal SyncCompleted(WorkOwner owner) => _owner = owner;

    /// <summary>Adds work to a step, behind what it has.</summary>
    public void Add(SyncStep step, Action work) => _steps[step].Connect(_owner, work);

    internal void Run(bool isRowBehind)
    {
        var isUserChanged = DataBaseManager.IsUserChanged;
        CloudPreferences.UserChanged.Delete();
        Step(SyncStep.UserChanged, when: isUserChanged);
        Step(SyncStep.Signs, DataBaseManager.Signs.EnableSyncSuccessIcon);
        Step(SyncStep.Progress, NoteProgress);
        Step(SyncStep.NewLevels);
        Step(SyncStep.PurchaseHistory, when: ProfilePreferences.TotalInAppCount.Value > 0);
        Step(SyncStep.UserId, TellUserId);
        Step(SyncStep.Tournaments, () => TestDevice.IsTestDevice());
        Step(SyncStep.ExtraCoins, WriteProfile, when: CloudPreferences.ExtraCoinsAdded.Value != 0);
        Step(SyncStep.SpotAdBanners);
        Step(SyncStep.OfferBanners);
        Step(SyncStep.PendingPurchases);
        Step(SyncStep.ProfileRow, WriteProfile, when: isRowBehind);
        Step(SyncStep.LeaderBoard);
    }

    private static void NoteProgress()
    {
        var last = UserProfile.LastUnlokedLevel;
        CloudPreferences.BragLevel.Value = last;
        foreach (var (powerId, _) in PowerLevels.Where(power => last > power.Level))
            ProfilePreferences.PowerStatus(powerId).Value = true;
    }

    private static void TellUserId()
    {
        if (IpAddressManager.IsForTesters || Constants.DevelopmentBuild)
            GameHost.Current.Log($"UId: {UserProfile.UniqueId}");
        Analytics.SetUserProperty("UserId", UserProfile.UniqueId);
    }

    private static void WriteProfile() => DataBaseManager.UpdateUserProfileData();

    private void Step(SyncStep step, Action? own = null, bool when = true)
    {
        if (!when)
            return;
        own?.Invoke();
        _steps[step].Emit();
    }
}
