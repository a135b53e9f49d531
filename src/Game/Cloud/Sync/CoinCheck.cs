using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside;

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
        if (!Gateway.IsAllowed)
        {
            goOn();
            return;
        }

        CloudWait.For(window, Ask, hasAnswered =>
        {
            if (!window.IsShown)
                return;
            if (hasAnswered)
                goOn();
            else
                Connection.TellOfFailure();
        });
    }

    private static bool Ask(Action<RequestStatus> callback) => DataBaseManager.IsSyncBefore
        ? DataBaseManager.GetUserCoin(callback)
        : DataBaseManager.GetUserProfileData(callback: callback);
}
