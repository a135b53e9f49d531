using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Avatar;

/// <summary>The player's picture and name. Nothing is kept before Save.</summary>
public sealed partial class SelectAvatar : Window, INamedWindow
{
    private const int LongestName = 16;

    private int _avatarId = ProfilePreferences.AvatarId.Value;
    private string _name = NameToEdit();

    public static string ScreenName => "UserAvatarSelection";

    private static string NameToEdit() => UserProfile.HasName ? ProfilePreferences.GameUserName.Value
        : Constants.IsAgeAbove13 && UserProfile.GetShortUniqueId() is { Length: > 0 } id ? id : Texts.Get("txtYou");

    private void OnAvatarButtonClicked(int avatarId)
    {
        _avatarId = avatarId;
        ShowChoice();
    }

    private void SaveDetails()
    {
        if (!IsOpen)
            return; // Enter, held down while the window fades
        // friends see it from the cloud, which may have missed the last choice: saved again, it is sent again
        if (_avatarId != ProfilePreferences.AvatarId.Value || FacebookManager.IsUserLoggedIn)
        {
            UserProfile.TakeAvatar(_avatarId);
            UserProfile.IsIdentityChosen = true;
        }

        if (_name != NameToEdit() && _name.Trim().Length > 0)
        {
            ProfilePreferences.GameUserName.Value = _name;
            UserProfile.IsIdentityChosen = true;
        }

        UserProfile.OnDataChanged.Emit();
        Close();
    }
}
