using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Social.Connect;

/// <summary>Asks a player who has not let the game see their friends whether they will now.</summary>
public sealed class FacebookPermission : Window, INamedWindow
{
    public static string ScreenName => "FacebookPermission";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtPlayWithFriends"));
        sheet.About.Picture("icons/friends", 170);
        sheet.Choices.Text(Texts.Get("txtFriendsPermission"));
        sheet.Choices.Other("txtNo", Close);
        sheet.Choices.Main("txtYes", () =>
        {
            Close();
            FacebookManager.ReAuthorized();
        });
    }
}
