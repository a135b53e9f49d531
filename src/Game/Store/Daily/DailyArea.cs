/*
 * Hooks the daily box into the game: its manager, its window and its place among the map's popups.
 * The popup has IsDue as its condition and is offered again when OtherDevices raises Heard on the
 * main map. Samples forget the last box first, so that an earlier one doesn't hold theirs back.
 */
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Store.Daily;

/// <summary>The box that each day brings to the map. It needs no service.</summary>
internal sealed class DailyArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(DailyRewards.ScreenName) { Before = DailyRewardManager.Forget },
        Opened("open", 2.9),
        Opened("won", 5),
    ];

    public override void AddManagers(GameObject managers) => managers.Add<DailyRewardManager>();

    public override void AddWindows(StackManager stack) => stack.Register<DailyRewards>();

    public override void TakePlaces(GameObject managers)
    {
        var box = new EventPopup(DailyRewards.ScreenName, PopupPriority.DailyReward, IsDue)
            .Checked(ArrivalCheck.DailyBox);
        OtherDevices.Instance.Heard.Connect(managers, () =>
        {
            if (UserProfile.IsMainMap)
                box.Offer();
        });
    }

    // on a desktop the game stays open overnight
    private static bool IsDue()
    {
        var daily = DailyRewardManager.Instance;
        daily.CheckForDailyReward();
        // HaveTold stands last, so it is asked only when all else holds. While it says no the box
        // is not due, and Heard brings the next offer.
        return Constants.IsAgeAbove13 && daily.IsDailyRewardAvailable && UserProfile.LastUnlokedLevel > 5
            && OtherDevices.Instance.HaveTold();
    }

    /// <summary>
    /// Presses box 4, the middle one when counting from 0, just after the screen has opened.
    /// </summary>
    private static WindowSample<DailyRewards> Opened(string look, double seconds) =>
        new(DailyRewards.ScreenName, screen => screen.After(0.01, () => screen.OnBoxpressed(4)))
        {
            Look = look,
            Seconds = seconds,
            Before = DailyRewardManager.Forget,
        };
}
