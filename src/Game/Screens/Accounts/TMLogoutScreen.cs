using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>
/// The account that is signed in: how far its player has come, and the ways to a new password and out.
/// </summary>
public sealed class TMLogoutScreen : Window, INamedWindow
{
    private const float RowHeight = 84;

    public static string ScreenName => "TMLogoutScreen";

    protected override void Build(UiRect root)
    {
        var newest = UserProfile.LastUnlokedLevel;
        var completed = UserProfile.GetLevelData(newest) is { LevelScore: > 0 } ? newest : newest - 1; // the last of all
        var stars = UserProfile.LevelDetails.Total(level => level.LevelStar);
        var sheet = new Sheet(root, Texts.Get("txtEmailAccount"));
        sheet.About.Picture("icons/account", 130);
        AccountEntry.WriteAddress(sheet.About.Room(50), ProfilePreferences.UserEmailId.Value);
        var figures = sheet.About.Well((3 * RowHeight) + 16);
        AddFigure(figures, RowHeight, "ui/check", "txt_levelcompleted", Numbers.Wide(completed));
        AddFigure(figures, 0, "ui/star-full", "txt_starcollected", Numbers.Wide(stars));
        var played = Numbers.Percent(completed * 100 / UserProfile.TotalLevels);
        AddFigure(figures, -RowHeight, "ui/trophy", "txt_totalplayed", played);
        if (sheet.IsWide)
            sheet.Choices.Marlo("greeting", 200);
        _ = new TextButton(sheet.Choices, ButtonLook.Blue, Texts.Get("txtChangePassword"), OnResetClick, new(420, 96));
        sheet.Choices.Main("txt_logout", OnLogout);
    }

    private static void AddFigure(UiRect well, float y, string picture, string textId, string figure)
    {
        new UiImage(well, picture) { Size = new(56) }.Place(At.Left, 44, y);
        var style = Ink.Plain with { Size = 30 };
        new Label(well, Texts.Get(textId) + "\u00A0:", style, new(280, RowHeight - 6), isLong: true) { Align = At.Left }
            .From(At.Left).Place(At.Left, 82, y);
        new Label(well, figure, Ink.Count, new(112, 60)) { Align = At.Right }.From(At.Right).Place(At.Right, -18, y);
    }

    private void OnResetClick()
    {
        Close();
        StackManager.Instance.SpawnUIScreen<TMResetPasswordScreen>();
    }

    private void OnLogout()
    {
        EmailAccounts.TMLogout();
        Close();
    }
}
