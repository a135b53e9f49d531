using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>Asks the cloud for the balance before a window lets the player spend it.</summary>
public static class CoinCheck
{
    /// <summary>
    /// Waits behind the overlay and then goes on; without an answer in time the player is told so instead. Only this
    /// check's own answer counts, never that of a sync beside it. With the cloud off it goes on at once.
    /// </summary>
    /// <param name="window">Who asks: nothing follows once it is gone.</param>
    /// <param name="goOn">What needs the balance.</param>
    public static void CheckCoinsOnServer(WorkOwner window, Action goOn)
    {
        if (!Outside.IsAllowed)
        {
            goOn();
            return;
        }

        var isOver = false;
        DataBaseManager.EnableCommonSync(shouldCallDisableLoading: true);
        window.After(UserProfile.DefaultThresoldTime, () => End(RequestStatus.Exception));
        var isAsked = DataBaseManager.IsSyncBefore
            ? DataBaseManager.GetUserCoin(End)
            : DataBaseManager.GetUserProfileData(callback: End);
        if (!isAsked)
            End(RequestStatus.Exception);

        void End(RequestStatus status)
        {
            if (isOver)
                return;
            isOver = true;
            DataBaseManager.DisableCommonSync();
            if (!window.IsShown)
                return;
            if (status == RequestStatus.Success)
                goOn();
            else
                StackManager.Instance.ShowMessage("txt_error", "msg_internet");
        }
    }
}
