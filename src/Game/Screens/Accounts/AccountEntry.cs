using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>The settings' way to the e-mail account: to the login, or to the account that is signed in.</summary>
internal static class AccountEntry
{
    private const int MostLetters = 32;

    /// <param name="column">The page's rows.</param>
    /// <param name="open">Leaves the page for the window of this name.</param>
    public static void AddTo(UiRect column, Action<string> open)
    {
        var row = new GatedButton(column, "ui/slot", new(Panel.ContentWidth, 100), () =>
        {
            if (Connection.CheckOnline())
                open(EmailAccounts.IsSignedIn ? TMLogoutScreen.ScreenName : TMLoginScreen.ScreenName);
        });
        new UiImage(row.Face, "icons/account") { Size = new(70) }.Place(At.Left, 58, 3);
        var room = new UiRect(row.Face, "Address") { Size = new(Panel.ContentWidth - 100, 60) }.Place(At.Middle, 44, 3);
        // both change while the page stands below the account's windows
        string? shown = null;
        room.Every(0, 0.2, () =>
        {
            var address = Gateway.IsOnline ? ProfilePreferences.UserEmailId.Value : EmailAccounts.Nobody;
            if (address == shown)
                return;
            shown = address;
            room.Children.OfType<UiText>().FirstOrDefault()?.Destroy();
            WriteAddress(room, address == EmailAccounts.Nobody ? Texts.Get("txtEmailAccount") : address);
        });
    }

    /// <summary>An address on one line, as plain text; of a long one the middle is left out.</summary>
    public static void WriteAddress(UiRect room, string address)
    {
        if (address.Length > MostLetters)
            address = $"{address[..(MostLetters / 2)]}…{address[^((MostLetters / 2) - 1)..]}";
        _ = new UiText(room, Markup.Plain(address), Ink.Plain) { Size = new(room.Size.X - 36, 48), LeastSize = 18 };
    }
}
