using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Accounts;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Settings;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local.Mail;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Cloud;

public sealed class AccountTests : IDisposable
{
    private const string Address = "hazel@example.org";
    private const string Password = "quince-jelly";

    // one round: these tests are about what follows a right password
    private static readonly string QuickHash = string.Join(
        '$',
        "pbkdf2-sha256",
        1,
        Convert.ToBase64String(new byte[16]),
        Convert.ToBase64String(Rfc2898DeriveBytes.Pbkdf2(Password, new byte[16], 1, new("SHA256"), 32)));

    private readonly Device _device = new Device().Start().Settle();

    private static GameHost Host => GameHost.Current;

    private static Window Top => StackManager.Instance.PeekScreen()!;

    private static TextButton MainButton => Top.Object.All<TextButton>()[^1];

    private static (int Level, int Stars, int Coins) Progress =>
        (UserProfile.LastUnlokedLevel, UserProfile.LevelDetails.Sum(level => level.LevelStar), UserProfile.CoinBalance);

    private string MailFolder => Mailbox.FolderOf(_device.Side.Cloud)!;

    public void Dispose() => _device.Dispose();

    [Fact]
    public void An_account_takes_the_player_to_another_computer_and_no_password_is_kept()
    {
        Device.Reach(14);
        UserProfile.AddCoins(70, shouldUpdateAWS: true, CoinType.Free);
        _device.Sync();
        var progress = Progress;

        Open(TMLoginScreen.ScreenName);
        Press("txtSignUp");
        Fill($" {Address} ", Password, Password + "!");
        Assert.True(Shows("txt_wrongpassword"));
        Fill("\b");
        Assert.True(Shows("txtConfirmEmail"));
        Assert.Contains(Top.Object.All<UiText>(), text => text.Text.Contains(MailFolder));
        Press("ok");

        LogIn();
        Assert.Equal((TMResendVerification.ScreenName, false), (Top.Name, EmailAccounts.IsSignedIn));
        Press("txtSendAgain");
        Press("ok");
        Assert.Equal(Address, new Mailbox(_device.Side.Cloud).Verify(LastMailed("verify (\\w{16})")));
        Press("txtLogIn");
        Assert.Equal((Address, progress), (ProfilePreferences.UserEmailId.Value, Progress));
        _device.Host.Quit();

        using var other = new Device(beside: _device).Start().Settle();
        LogIn();
        Assert.Equal((Address, progress), (ProfilePreferences.UserEmailId.Value, Progress));
        Assert.True(Host.Gate.IsOpen);

        Open(TMForgotPasswordScreen.ScreenName);
        Fill(Address);
        Assert.True(Shows("txtPasswordSent"));
        Press("ok");
        var mailed = LastMailed(" {4}(\\w{12})\n");
        Open(TMLogoutScreen.ScreenName);
        Press("txtChangePassword");
        Fill("rhubarb-fool", Password, "rhubarb-fool");
        Assert.True(Shows("txt_wrongpassword"));
        Fill(new string('\b', Password.Length) + mailed);
        Assert.True(Shows("txtPasswordChanged"));
        Press("ok");
        Open(TMLogoutScreen.ScreenName);
        Press("txt_logout");
        Assert.False(EmailAccounts.IsSignedIn);
        LogIn(password: "rhubarb-fool");
        Assert.True(EmailAccounts.IsSignedIn);

        Host.Quit();
        var kept = new[] { _device, other }.SelectMany(device => device.Log.Concat(Deciphered(device.Folder))).ToList();
        Assert.Contains(kept, text => text.Contains("UserEmailId"));
        Assert.DoesNotContain(kept, text => text.Contains(Password) || text.Contains("rhubarb"));
        Assert.Single(kept, text => text.Contains(mailed));
    }

    [Fact]
    public void A_code_works_once_and_for_a_day()
    {
        var mailbox = new Mailbox(_device.Side.Cloud);
        MakeAccount(Address, "someone", verified: 0);
        string NewCode()
        {
            MakerScripts.VerificationMail(Address);
            return LastMailed("verify (\\w{16})");
        }

        var old = NewCode();
        Host.Away(TimeSpan.FromHours(24).TotalSeconds);
        Assert.Null(mailbox.Verify(old));
        Assert.Equal(0, _device.Cloud.Load(Tables.Accounts, new(Address))!["Verified"]);
        var code = NewCode();
        Assert.Equal((Address, null), (mailbox.Verify(code), mailbox.Verify(code)));
    }

    [Fact]
    public void Of_two_sign_ups_at_once_the_later_does_not_take_the_account()
    {
        var results = new List<UserCustomLoginResponse>();
        EmailAccounts.Instance.CheckIfEmailExists(Address, "first", results.Add);
        EmailAccounts.Instance.CheckIfEmailExists(Address, "second", results.Add);
        Host.Run(1);
        Assert.Equal([UserCustomLoginResponse.SignupSuccessfull, UserCustomLoginResponse.UserExists], results.Order());
        Assert.True(Passwords.Matches("first", _device.Cloud.Load(Tables.Accounts, new(Address))!.Text("Password")));
    }

    [Fact]
    public void A_device_that_is_further_takes_the_accounts_player_on()
    {
        _device.PlayElsewhere("elsewhere", last: 5, coins: 0);
        MakeAccount(Address, "elsewhere");
        Device.Reach(9);
        LogIn();
        Assert.Equal((9, "elsewhere"), (UserProfile.LastUnlokedLevel, UserProfile.UniqueId));
        Assert.Equal("elsewhere", _device.Cloud.Load(Tables.Accounts, new(Address))!.Text("Unique_Id"));
    }

    [Fact]
    public void A_login_during_a_sync_still_brings_the_accounts_player()
    {
        _device.PlayElsewhere("elsewhere", last: 20, coins: 44);
        MakeAccount(Address, "elsewhere");
        _device.Faults.Rule = call => call.Target == Tables.Profile.Name ? Fault.Delay(2) : null;
        DataBaseManager.GetUserProfileData();
        LogIn();
        Host.Run(15);
        Assert.Equal(((20, 57, 44), "elsewhere"), (Progress, UserProfile.UniqueId));
    }

    [Fact]
    public void Another_account_takes_the_device_only_once_the_former_player_is_safe()
    {
        const string Other = "morris@example.org";
        var former = UserProfile.UniqueId;
        MakeAccount(Address, former);
        _device.PlayElsewhere("morris", last: 4, coins: 33);
        MakeAccount(Other, "morris");
        LogIn();
        Device.Reach(12);

        _device.Faults.Rule = call => call.IsWrite && call.Target == Tables.Levels.Name ? Fault.Fail : null;
        LogIn(Other);
        Assert.True(Shows("msg_internet"));
        Assert.Equal(
            (12, Address, former), (UserProfile.LastUnlokedLevel, ProfilePreferences.UserEmailId.Value, UserProfile.UniqueId));

        _device.Faults.Rule = _ => null;
        Press("ok");
        Press("txtLogIn");
        Assert.Equal(((4, 9, 33), false), (Progress, EmailAccounts.IsSignedIn));
        Assert.Equal(12, _device.Cloud.QueryAll(new(Tables.Levels, former)).Count);
        LogIn(Other);
        Assert.Equal(((4, 9, 33), Other), (Progress, ProfilePreferences.UserEmailId.Value));
    }

    [Fact]
    public void Only_the_window_that_asked_reacts()
    {
        MakeAccount(Address, "someone", verified: 0);
        Open(TMLoginScreen.ScreenName);
        Press("txtForgotPassword");
        Fill("Hazel@example.org");
        Assert.True(Shows("txt_usernotexists"));
        Fill(new string('\b', Address.Length) + Address);
        Assert.Equal(TMResendVerification.ScreenName, Top.Name);
        Top.Close();
        Host.Run(1);
        Assert.Equal(TMLoginScreen.ScreenName, Top.Name);
        Assert.False(Shows("txt_usernotexists"));
    }

    [Fact]
    public void Four_letters_switch_the_button_on_and_silence_ends_after_fifteen_seconds()
    {
        Open(TMLoginScreen.ScreenName);
        _device.Faults.Rule = call => call.Target == Tables.Accounts.Name ? Fault.Delay(17) : null;
        Type(Address, " abc ");
        Assert.False(MainButton.IsEnabled);
        Type("d");
        Assert.True(MainButton.IsEnabled);
        Assert.DoesNotContain(Top.Object.All<UiText>(), text => text.Text.Contains("abc"));

        Host.Type("\n\n");
        Host.Run(14.8);
        Assert.False(Host.Gate.IsOpen);
        Host.Run(3);
        Assert.True(Shows("msg_internet") && Host.Gate.IsOpen);
        Press("ok");
        Assert.Equal((TMLoginScreen.ScreenName, false), (Top.Name, Shows("txt_usernotexists")));
        Assert.Single(_device.Faults.Calls, call => call.Target == Tables.Accounts.Name);
    }

    [Fact]
    public void The_hidden_entry_leads_to_the_login_or_to_the_account_with_its_figures()
    {
        Open(SettingsScreen.ScreenName);
        Assert.Equal(0, Host.Count("icons/account"));
        EmailAccounts.Instance.IsEntryShown = true;
        Top.Rebuild();
        Host.Run(1);
        Press("txtEmailAccount");
        Assert.Equal(TMLoginScreen.ScreenName, Top.Name);

        Top.Close();
        Device.Reach(250);
        ProfilePreferences.UserEmailId.Value = Address;
        Host.Run(1);
        Host.TapText(Address);
        Host.Run(1);
        Assert.Superset(new HashSet<string> { "249", "498", "10%" }, Top.Object.All<UiText>().Select(
            text => text.Text).ToHashSet());
    }

    private static bool Shows(string textId) => Top.Object.All<UiText>().Any(text => text.Text == Texts.Get(textId));

    private static void Open(string window)
    {
        StackManager.Instance.SpawnUIScreen(window);
        Host.Run(1);
    }

    private static void Press(string textId)
    {
        Host.TapText(Texts.Get(textId));
        Host.Run(3);
    }

    /// <summary>Writes into one field after the other, from the one that has the focus.</summary>
    private static void Type(params string[] fields)
    {
        foreach (var (number, text) in fields.Index())
        {
            Host.Type(number < fields.Length - 1 ? text + "\t" : text);
            Host.Run(0.1);
        }
    }

    private static void Fill(params string[] fields)
    {
        Type(fields);
        Host.Type("\n");
        Host.Run(3);
    }

    private static void LogIn(string address = Address, string password = Password)
    {
        Open(TMLoginScreen.ScreenName);
        Fill(address, password);
    }

    private static IEnumerable<string> Deciphered(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(file =>
        {
            using var reader = new StreamReader(File.Open(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            var text = reader.ReadToEnd();
            var isPlain = text.Length == 0
                || Path.GetRelativePath(folder, file).StartsWith("cloud", StringComparison.Ordinal);
            return isPlain ? text : new DataEncryptor(new HostOptions().FileKey).Decrypt(text);
        });

    private void MakeAccount(string address, string player, int verified = 1) => _device.Cloud.Save(
        Tables.Accounts,
        new Row { ["Email_Id"] = address, ["Password"] = QuickHash, ["Unique_Id"] = player, ["Verified"] = verified });

    private string LastMailed(string pattern) => Directory.GetFiles(MailFolder).Order()
        .Select(file => Regex.Match(File.ReadAllText(file), pattern)).Last(found => found.Success).Groups[1].Value;
}
