using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>Keeps the player behind the overlay for a call that decides whether something happens.</summary>
public static class CloudWait
{
    /// <param name="owner">Owns the time limit.</param>
    /// <param name="call">Makes the call with this callback; false: it could not be made.</param>
    /// <param name="ended">Hears once whether it went well in time. A later answer is not heard.</param>
    /// <param name="patience">The time, in seconds.</param>
    public static void For(
        WorkOwner owner, Func<Action<RequestStatus>, bool> call, Action<bool>? ended = null,
        double patience = UserProfile.DefaultThresoldTime)
    {
        var isOver = false;
        DataBaseManager.EnableCommonSync(shouldCallDisableLoading: true, patience);
        owner.After(patience, () => End(RequestStatus.Exception));
        if (!call(End))
            End(RequestStatus.Exception);

        void End(RequestStatus status)
        {
            if (isOver)
                return;
            isOver = true;
            DataBaseManager.DisableCommonSync();
            ended?.Invoke(status == RequestStatus.Success);
        }
    }
}
