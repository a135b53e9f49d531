using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Game.Cloud.Accounts;

/// <summary>An e-mail account, as a row of <see cref="Tables.Accounts"/>.</summary>
/// <param name="Email_Id">Its address.</param>
/// <param name="Password">The password's hash, never the password.</param>
/// <param name="Unique_Id">The player who owns it.</param>
/// <param name="Verified">1 once the address is verified.</param>
public sealed record UserEmailData(string Email_Id, string Password, string Unique_Id, int Verified)
{
    public static UserEmailData Of(Row row) =>
        new(row.Text("Email_Id"), row.Text("Password"), row.Text("Unique_Id"), row.Int("Verified"));

    public Row ToRow() =>
        new() { ["Email_Id"] = Email_Id, ["Password"] = Password, ["Unique_Id"] = Unique_Id, ["Verified"] = Verified };

    /// <summary>Without the hash.</summary>
    public override string ToString() => Email_Id;
}
