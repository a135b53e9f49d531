using System.Security.Cryptography;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Friends;

/// <summary>
/// Who is on the local friends' network. An account is a name without a password; all accounts are each other's
/// friends, and friends of the twelve residents who begin nearest to the start. Calls are made on the worker.
/// </summary>
internal sealed class FriendsNetwork(LocalCloud cloud)
{
    private const int PlayingResidents = 12;
    private const int InvitableResidents = 4;

    private static readonly Table Accounts = new("local_social_accounts", new("Key", IsNumber: false));
    private static readonly Table Tokens = new("local_social_tokens", new("Hash", IsNumber: false));

    /// <summary>The residents who are everybody's friends.</summary>
    public IReadOnlyList<Person> Residents => [.. AllResidents.Take(PlayingResidents)];

    public IEnumerable<Person> Invitable => AllResidents.Skip(PlayingResidents).Take(InvitableResidents);

    /// <summary>The one that logged in last comes first.</summary>
    public List<Person> Players =>
        [.. cloud.Tables.ScanAll(Accounts)
            .OrderByDescending(row => row.Text("LastLogin"), StringComparer.Ordinal).Select(PersonOf)];

    private IEnumerable<Person> AllResidents => cloud.Residents.Where(resident => resident.PlaysAlone)
        .OrderBy(resident => resident.FirstLevel)
        .Select(resident => new Person(resident.Id, resident.Name, resident.AvatarId));

    /// <summary>Names that differ only in case or in the blanks around them are one account's.</summary>
    public static string KeyOf(string name) => name.Trim().Normalize().ToUpperInvariant();

    public List<Person> FriendsOf(Person player) =>
        [.. Residents, .. Players.Where(other => other.Id != player.Id)
            .OrderBy(other => other.Id, StringComparer.Ordinal)];

    public Person? Find(string id) => AllResidents.FirstOrDefault(Is(id)) ?? Players.FirstOrDefault(Is(id));

    /// <summary>The picture of the game that somebody has now; 0: an account that has no player yet.</summary>
    public int AvatarOf(Person person) => person.AvatarId > 0 ? person.AvatarId
        : cloud.Tables.QueryAll(new(Tables.Profile, person.Id) { Index = Tables.BySocialId })
            .Select(found => cloud.Tables.Load(Tables.Profile, Tables.Profile.KeyOf(found)))
            .MaxBy(player => player?.Int("LastUnlockedLevel"))?.Int("AvatarId") ?? 0;

    /// <summary>Makes the account if it is new, and returns a new token of it.</summary>
    public string LogIn(string name) => cloud.Transact(() =>
    {
        // residents' ids begin with 9
        var account = cloud.Tables.Load(Accounts, new(KeyOf(name))) ?? NewAccount("8" + cloud.Ids.Digits(14), name);
        account["LastLogin"] = StoredText.Of(cloud.Now);
        cloud.Tables.Save(Accounts, account);
        var token = RandomNumberGenerator.GetHexString(48);
        cloud.Tables.Save(Tokens, new Row { ["Hash"] = Fingerprint.Of(token), ["Key"] = account["Key"] });
        return token;
    });

    /// <summary>
    /// Makes the account again that a game is linked to, if the tables were lost since: a new one of the same name would
    /// be another player's.
    /// </summary>
    public void Restore(Person linked) => cloud.Transact(() =>
        Players.TrueForAll(player => player.Id != linked.Id)
        && cloud.Tables.Insert(Accounts, NewAccount(linked.Id, linked.Name)));

    /// <summary>Whose token this is; none when it is nobody's.</summary>
    public Person? OwnerOf(string token) =>
        cloud.Tables.Load(Tokens, new(Fingerprint.Of(token))) is { } known
            && cloud.Tables.Load(Accounts, new(known.Text("Key"))) is { } row
            ? PersonOf(row)
            : null;

    private static Row NewAccount(string id, string name) =>
        new() { ["Key"] = KeyOf(name), ["Id"] = id, ["Name"] = name.Trim() };

    private static Func<Person, bool> Is(string id) => person => person.Id == id;

    private static Person PersonOf(Row row) => new(row.Text("Id"), row.Text("Name"));
}
