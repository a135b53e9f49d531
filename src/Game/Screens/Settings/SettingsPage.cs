using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Accounts;
using Marrowbloom.Game.Screens.Avatar;
using Marrowbloom.Game.Screens.Away;
using Marrowbloom.Game.Screens.Languages;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Support;

namespace Marrowbloom.Game.Screens.Settings;

/// <summary>
/// All settings as rows of <see cref="Panel.ContentWidth"/> in three groups, for whatever stacks them: the window
/// "Settings", or the map's side panel. Without consent it shows neither the player's id nor the way to support.
/// </summary>
/// <param name="exit">Leaves the screen below the page.</param>
/// <param name="leaving">Runs before the page opens another window: a side panel closes itself.</param>
public sealed class SettingsPage(Action exit, Action? leaving = null)
{
    private const float RowHeight = 100;
    private const float DoorGap = 8;

    /// <summary>Who the player is, and the rows that areas add to that.</summary>
    public void AddPlayer(UiRect column)
    {
        // who is connected has a row of the friends' network
        if (!FacebookManager.IsUserLoggedIn)
            AddAvatar(column);
        if (Constants.IsAgeAbove13 && UserProfile.GetShortUniqueId() is { Length: > 0 } id)
            AddPlayerId(column, id);
        if (EmailAccounts.Instance.IsEntryShown)
            AccountEntry.AddTo(column, Open);
        foreach (var row in WindowPlaces.Instance.SettingsRows.Shown())
            row.Build(column);
        SheetPlaces.Follow(column, [.. WindowPlaces.Instance.SettingsRows]);
    }

    public static void AddSwitches(UiRect column)
    {
        PlayerSwitches.AddTo(column, RowHeight);
        if (!column.Host.Device.HasNotifications)
            return;
        var notifications = NotificationController.Instance.NotificationsEnabled;
        _ = new SwitchRow(column, "txtNotifications", "icons/bell", notifications, RowHeight);
    }

    /// <summary>Language, support and the way out, side by side.</summary>
    public void AddDoors(UiRect column)
    {
        List<(string TextId, string Icon, Action Action)> doors =
            [("txtLanguage", "icons/language", () => Open(SelectLanguage.ScreenName))];
        if (Constants.IsAgeAbove13)
            doors.Add(("txtSupport", "icons/support", () => Open(SupportScreen.ScreenName)));
        doors.Add(("txtLeave", "icons/quit", exit));

        var size = new Vector2((Panel.ContentWidth + DoorGap) / doors.Count - DoorGap, 152);
        var style = Ink.Plain with { Size = 30 };
        var row = new UiRow(column) { Size = size, Gap = DoorGap };
        foreach (var (textId, icon, action) in doors)
        {
            var door = new GatedButton(row, "ui/slot", size, action);
            new UiImage(door.Face, icon) { Size = new(80) }.Place(At.Top, 0, -54);
            new UiText(door.Face, Texts.Get(textId), style) { Size = new(size.X - 22, 46), LeastSize = 20 }
                .Place(At.Bottom, 0, 38);
        }
    }

    public static void AddVersion(UiRect column) =>
        _ = new UiText(column, "V " + UserProfile.AppVersion, Ink.Plain with { Size = 26, Colour = Ink.Grey })
        {
            Hugs = true,
        };

    private static void AddPlayerId(UiRect column, string id)
    {
        var row = new GatedButton(column, "ui/slot", new(Panel.ContentWidth, 84), () =>
        {
            column.Host.Shell.Clipboard = id;
            Toast.Show("txtCopied");
        });
        var isEnglish = LocaleManager.Instance.CurrentLocale == Locale.English;
        var text = Markup.Plain(isEnglish ? $"{Texts.Get("txtUserId")}: {id}" : id);
        new UiText(row.Face, text, Ink.Plain) { Size = new(404, 50), Align = At.Left, LeastSize = 22 }
            .From(At.Left).Place(At.Left, 24, 3);
        new UiImage(row.Face, "icons/copy") { Size = new(50) }.Place(At.Right, -48, 3);
    }

    private void AddAvatar(UiRect column)
    {
        var row = new GatedButton(column, "ui/slot", new(Panel.ContentWidth, 120), () => Open(SelectAvatar.ScreenName));
        new PlayerPicture(row.Face, 84).Place(At.Left, 64, 3);
        new PlayerName(row.Face, Ink.Heading, new(300, 80)) { Align = At.Left }.From(At.Left).Place(At.Left, 124, 3);
        new UiImage(row.Face, "icons/edit") { Size = new(58) }.Place(At.Right, -48, 3);
    }

    private void Open(string screenName)
    {
        leaving?.Invoke();
        StackManager.Instance.SpawnUIScreen(screenName);
    }
}
