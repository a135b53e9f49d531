using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Social.Picker;

namespace Marrowbloom.Game.Social.Connect;

/// <summary>
/// Counts the starts. Can offer the login at every second one, and invitations when the player comes back; it does
/// neither until <see cref="ShowAdOnAppLaunch"/> is called, which the game doesn't.
/// </summary>
public sealed class FrequencyManager : Singleton<FrequencyManager>
{
    private const double InviteAfter = 10;

    private bool _isFacebookAppLunch;
    private bool _isInviteDialog;

    private static Window? Top => StackManager.Instance.PeekScreen();

    public void ShowAdOnAppLaunch()
    {
        if (_isFacebookAppLunch || !Gateway.IsOnline || Constants.WithCreator)
            return;
        _isFacebookAppLunch = true;
        if (FriendsPreferences.AppLaunchCount.Value % 2 == 0)
            After(1, ShowFacebookPopup);
        InviteEnable();
    }

    protected override void OnShow()
    {
        Listen(StackManager.Instance.Opened, CountLaunch);
        Listen(Host.Resumed, () =>
        {
            if (_isInviteDialog)
                After(0.5, OfferInvitations);
        });
    }

    // the menu never closes, so it opens once in a run
    private static void CountLaunch(Window window)
    {
        if (window is MainScene && Gateway.IsOnline && !Constants.WithCreator)
            FriendsPreferences.AppLaunchCount.Value++;
    }

    private static void ShowFacebookPopup()
    {
        if (!FacebookManager.IsInternetAvailable)
            return;
        FriendsPreferences.IsAppLunchFacebook.Value = true;
        if (FacebookManager.IsFBInitialized && !FacebookManager.IsUserLoggedIn && Top is MainScene { WasLeft: false })
            StackManager.Instance.SpawnUIScreen<FacebookLogin>();
    }

    private void InviteEnable() => After(InviteAfter, () => _isInviteDialog = true);

    private void OfferInvitations()
    {
        // while the map unlocks a level, it holds the input
        if (!_isInviteDialog || !FacebookManager.IsUserLoggedIn || FacebookManager.Friends.Invitable.Count == 0
            || !FacebookManager.IsInviteFriendAvaiable || Top is not (MainScene or EpisodeScreen)
            || !InputController.CanInput)
            return;
        StackManager.Instance.SpawnUIScreen<FacebookInviteFriends>();
        _isInviteDialog = false;
        InviteEnable();
    }
}
