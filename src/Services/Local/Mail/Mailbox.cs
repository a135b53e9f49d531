using System.Security.Cryptography;
using System.Text;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Mail;

/// <summary>
/// The mails about accounts. None leaves the computer: each is a text file that only the user can read.
/// </summary>
public sealed class Mailbox(LocalCloud cloud)
{
    // none that could be taken for another
    private const string Letters = "abcdefghjkmnpqrstuvwxyz23456789";

    private static readonly TimeSpan CodeLife = TimeSpan.FromHours(24);
    private static readonly Table Codes = new("local_verification_codes", new("CodeHash", IsNumber: false));

    /// <summary>None for a cloud in memory, whose mail goes nowhere.</summary>
    public static string? FolderOf(LocalCloud cloud) =>
        cloud.Folder is null ? null : Path.Combine(cloud.Folder, "mail");

    /// <summary>
    /// Verifies the account of a mailed code, once. Returns its address; none for a code that doesn't hold.
    /// </summary>
    public string? Verify(string code) => cloud.Transact(() =>
    {
        var key = new Key(Fingerprint.Of(code.Trim()));
        if (cloud.Tables.Load(Codes, key) is not { } row)
            return null;
        cloud.Delete(Codes, key);
        var address = row.Text("Address");
        return string.CompareOrdinal(StoredText.Of(cloud.Now), row.Text("Until")) < 0
            && ChangeAccount(address, Change.Set("Verified", 1)) ? address : null;
    });

    internal bool SendVerification(string address) => cloud.Transact(() =>
    {
        if (cloud.Tables.Load(Tables.Accounts, new(address)) is null)
            return false;
        var code = RandomNumberGenerator.GetString(Letters, 16);
        var until = StoredText.Of(cloud.Now + CodeLife);
        cloud.Tables.Save(
            Codes, new Row { ["CodeHash"] = Fingerprint.Of(code), ["Address"] = address, ["Until"] = until });
        Write(address, "Verify your Marrowbloom account", $"""
            Welcome to the garden! To verify your address, run:

                Workbench cloud verify {code}

            The code works once, and for 24 hours.
            """);
        return true;
    });

    internal bool SendNewPassword(string address)
    {
        var password = RandomNumberGenerator.GetString(Letters, 12);
        var hash = Passwords.Hash(password);
        // a mail that can't be written leaves the old password standing
        return cloud.Transact(() =>
        {
            if (!ChangeAccount(address, Change.Set("Password", hash)))
                return false;
            Write(address, "Your new Marrowbloom password", $"""
                Your new password is:

                    {password}

                Log in with it, then choose one of your own.
                """);
            return true;
        });
    }

    private bool ChangeAccount(string address, Change change) =>
        cloud.Tables.Update(Tables.Accounts, new(address), [change], Test.Equal(Tables.Accounts.Hash.Name, address));

    private void Write(string address, string subject, string text)
    {
        if (FolderOf(cloud) is not { } folder)
            return;
        var time = StoredText.Of(cloud.Now);
        var mail = Encoding.UTF8.GetBytes($"To: {address}\nDate: {time} UTC\nSubject: {subject}\n\n{text}\n");
        var number = 1;
        while (!PrivateFile.Write(Path.Combine(folder, $"{time.Replace(':', '.')} {number}.txt"), mail, replace: false))
            number++;
    }
}
