using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Files;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>
/// The coins and boosters of one player on several devices. The profile row holds the sums and, beside them, what each
/// device has put in itself. So a device adds what the row lacks of its own part and takes the sum, and a write whose
/// reply was lost, or a save that a kill took back, counts neither twice nor never. Behind the amounts of a part stand
/// the marks of what that device has given, so that no other gives it again.
/// </summary>
internal static class SharedGoods
{
    /// <summary>Counts the writes of goods: one that was overtaken is refused.</summary>
    private const string Writes = "GoodsWrites";

    private const string PartPrefix = "Goods_";
    private const string Turn = "Turn";

    // the totals come last: a user file that had to be made anew finds them again in other files
    private static readonly Good[] Goods =
    [
        Number("Coin", () => UserProfile.CoinBalance, UserProfile.ResetCoins),
        Number("FreeCoin", () => UserProfile.FreeCoin, coins => UserProfile.FreeCoin = coins),
        Power("HammerPower", 1),
        Power("HorizontalStripe", 2),
        Power("ShufflePower", 3),
        Power("VerticleStripe", 4),
        Power("MovesPlusPower", 6),
        Power("RainbowPower", 7),
        Power("BombPower", 8),
        Number("PurchasedCoin", () => UserProfile.PurchasedCoin, coins => UserProfile.PurchasedCoin = coins),
        Number("SpentCoin", () => UserProfile.SpentCoin, coins => UserProfile.SpentCoin = coins),
        Number(
            "TotalInAppCount",
            () => ProfilePreferences.TotalInAppCount.Value,
            count => ProfilePreferences.TotalInAppCount.Value = count),
    ];

    /// <summary>Whether the row, as it was read or written last, holds all of this device's part.</summary>
    public static bool AreSent =>
        CountedIn(File.SharedPart).SequenceEqual(Own) && MarksIn(File.SharedPart).SequenceEqual(OwnMarks);

    private static UserFile File => UserProfile.File;

    private static string PartName => PartPrefix + File.DeviceId;

    private static string Part => string.Join('|', [TextOf(Own), .. OwnMarks]);

    /// <summary>What came from other devices; none where that is not known.</summary>
    private static long?[] Others
    {
        get
        {
            if (File.SharedByOthers.Length > 0)
                return Read(File.SharedByOthers);
            // a former version kept the balance that the cloud had confirmed last
            var confirmed = Read(CloudPreferences.ConfirmedCoins.Value);
            confirmed[0] += CloudPreferences.ExtraCoinsAdded.Value;
            return confirmed;
        }
    }

    private static long[] Own => [.. Goods.Zip(Others, (good, others) => good.Held() - (others ?? 0))];

    // what another device has given is no longer to be had
    private static IEnumerable<string> OwnMarks =>
        File.SharedMarks.Union(File.Claims.Except(File.MarksOfOthers.Split('|')));

    public static bool Has(string attribute) => Array.Exists(Goods, good => good.Name == attribute);

    /// <summary>
    /// Takes what the row holds now, with what it lacks of this device's part and what an operator puts on top.
    /// </summary>
    public static void Take(Row row)
    {
        // the row may be the older one, as after a power cut: then the name stays
        var isCopy = row.Int(Writes) >= File.SeenWrites && !IsOwn(row.Text(PartName));
        if (isCopy)
            BecomeAnother();
        // what was gained since this run has met the row can't be in its sum
        var isOutdated = isCopy && !File.HasMetRow;
        var part = row.Text(PartName);
        var counted = CountedIn(part);
        // a row that was made anew no longer tells this device's part from the others'
        var known = part.Length == 0 && File.SharedPart.Length > 0 ? Read(UserFile.Unknown) : Others;
        var others = new long[Goods.Length];
        var (extra, extraBefore) = (row.Int("CoinsToAdd"), CloudPreferences.ExtraCoinsAdded.Value);
        GameHost.Current.Files.SaveTogether();
        foreach (var (i, good) in Goods.Index())
        {
            var (held, onTop) = (good.Held(), Extra(good.Name, extra));
            // one that can't be read is what it was, with what an operator has put on top since
            var sum = (row.Has(good.Name) ? good.In(row) : 0) + onTop
                ?? (known[i] + counted[i] ?? held) + (extra == 0 ? 0 : onTop - Extra(good.Name, extraBefore));
            others[i] = sum - counted[i];
            // Where the two can't be told apart, the greater one loses nothing. What an older state has gained may be
            // in the sum already: it is added only as far as the player would see less than before.
            var own = held - known[i];
            var now = 0.Plus(own is { } change && !isOutdated
                ? others[i] + change
                : sum + Math.Clamp(held - sum, 0, Math.Max(0, own ?? long.MaxValue)));
            if (now != held)
                good.Hold(now);
        }

        TakeMarks(row);
        Keep(others, part, row.Int(Writes));
        CloudPreferences.ExtraCoinsAdded.Value = extra;
    }

    /// <summary>Hears what the player's other devices have given.</summary>
    public static void TakeMarks(Row row) => File.MarksOfOthers = string.Join('|', row
        .Where(attribute => attribute.Key.StartsWith(PartPrefix, StringComparison.Ordinal) && attribute.Key != PartName)
        .SelectMany(attribute => MarksIn(row.Text(attribute.Key))));

    /// <summary>Whether the row holds this mark of this device: no other one gives the same.</summary>
    public static bool HasClaimed(string mark) => MarksIn(File.SharedPart).Contains(mark);

    /// <summary>What this device has put in for its player, for <see cref="TakeUp"/> when they are back.</summary>
    public static string PutAside() =>
        string.Join('\n', File.DeviceId, File.SeenWrites, File.SentParts, File.SharedPart);

    /// <summary>
    /// Goes on with that part, so that a switch of players leaves no new one in the row. The file is still empty: its
    /// goods come back with the row.
    /// </summary>
    public static void TakeUp(string part)
    {
        if (part.Split('\n', 4) is not [var name, var writes, var sent, var shared])
            return;
        var turn = File.DeviceId;
        File.Rename(name);
        File.SharedByOthers = TextOf(Others.Zip(CountedIn(shared), (others, own) => others - own));
        (File.SeenWrites, File.SentParts, File.SharedPart) = (StoredText.Whole(writes), sent, shared);
        File.ShareAgain(MarksIn(shared).Where(mark => !mark.StartsWith(Turn, StringComparison.Ordinal)));
        // a copy of the folder may do the same on another computer: it must see at once who was first
        File.MarkGranted(Turn, turn, isShared: true);
    }

    /// <summary>This device becomes another player, with these coins and the more of either's boosters.</summary>
    public static void Join(Row row, Balances coins)
    {
        File.SharedByOthers = UserFile.Unknown;
        File.SharedPart = "";
        Take(row);
        var extra = row.Int("CoinsToAdd");
        Balances.OnDevice = coins with { Coin = coins.Coin.Plus(extra), Purchased = coins.Purchased.Plus(extra) };
    }

    /// <summary>
    /// Writes attributes among which the goods are, unless another device has written some since the row was taken.
    /// </summary>
    /// <param name="stored">The row as it was taken; none: it is yet to be made, all goods in it this device's.</param>
    /// <param name="row">What to write.</param>
    public static Answer<Done> Save(Row? stored, Row row)
    {
        if (stored is null)
            Keep(new long[Goods.Length], part: "", writes: 0);
        var (writes, part) = (stored?.Int(Writes) ?? 0, Part);
        if (!IsSent(part))
            File.SentParts += $" {Fingerprint(part)}";
        File.Save();
        row[Writes] = writes + 1;
        row[PartName] = part;
        // what an operator puts there after the look at the row is for the next one
        if (stored?.Int("CoinsToAdd") != 0)
            row["CoinsToAdd"] = 0;
        var isStill = stored?.Has(Writes) == true ? Test.Equal(Writes, writes) : Test.Missing(Writes);
        var (table, key) = (Tables.Profile, Tables.Profile.KeyOf(row));
        var written = OnDisk().Next(_ => Gateway.Tables.Update(table, key, Change.SetAll(table, row), isStill));
        return written.ForThisPlayer().Do(_ =>
        {
            (File.SharedPart, File.SentParts, File.SeenWrites) = (part, "", writes + 1);
            File.Save();
            CloudPreferences.ExtraCoinsAdded.Delete();
        });
    }

    // a kill must not leave a file that takes its own part for another's
    private static Answer<Done> OnDisk()
    {
        var saved = new Answer<Done>();
        GameHost.Current.Files.WhenSaved(
            () => saved.Arrive(File.IsRefused ? Reply<Done>.Failed("the coins are not saved") : Reply<Done>.Of(default)),
            orRefused: true);
        return saved;
    }

    private static bool IsOwn(string part) =>
        part.Length == 0 || part == File.SharedPart || part == Part || IsSent(part);

    private static bool IsSent(string part) => File.SentParts.Contains(Fingerprint(part), StringComparison.Ordinal);

    private static string Fingerprint(string part) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(part)), 0, 8);

    /// <summary>
    /// The row holds a part of this name that this file has never sent: it came from a newer state of the file, or from a
    /// copy of it. The file leaves the name to that one, and keeps for its own only what it has not shared yet.
    /// </summary>
    private static void BecomeAnother()
    {
        File.SharedByOthers = TextOf(Others.Zip(CountedIn(File.SharedPart), (others, shared) => others + shared));
        // another file bears its name: a copy of it, or the newer state for which it was put back
        File.SharedPart = File.SentParts = "";
        File.Rename();
    }

    private static long Extra(string good, int coins) => good switch
    {
        "Coin" or "PurchasedCoin" => coins,
        "TotalInAppCount" => coins > 0 ? 1 : 0,
        _ => 0,
    };

    private static void Keep(long[] others, string part, int writes)
    {
        // the row has moved on, so what was sent before either stands in it or is refused
        if (writes != File.SeenWrites)
            File.SentParts = "";
        (File.SharedByOthers, File.SharedPart, File.SeenWrites) = (TextOf(others), part, writes);
        File.HasMetRow = true;
        File.Save();
        CloudPreferences.ConfirmedCoins.Delete();
    }

    private static string TextOf(IEnumerable<long> amounts) => TextOf(amounts.Select(amount => (long?)amount));

    private static string TextOf(IEnumerable<long?> amounts) =>
        string.Join('_', amounts.Select(amount => amount?.ToString(CultureInfo.InvariantCulture) ?? UserFile.Unknown));

    private static long?[] Read(string text)
    {
        var amounts = new long?[Goods.Length];
        foreach (var (i, amount) in text.Split('|')[0].Split('_').Take(amounts.Length).Index())
            amounts[i] = int.TryParse(amount, CultureInfo.InvariantCulture, out var known) ? known : null;
        return amounts;
    }

    private static IEnumerable<string> MarksIn(string part) => part.Split('|').Skip(1);

    private static long[] CountedIn(string part) => [.. Read(part).Select(amount => amount ?? 0)];

    private static Good Number(string name, Func<int> held, Action<int> hold) =>
        new(name, held, hold, row => row.Whole(name));

    // the row's text also tells how often it was used
    private static Good Power(string name, int id) => new(
        name,
        () => UserProfile.GetPowerCount(id),
        count => UserProfile.SetPowerCount(id, count, isPowerUsed: false),
        row => PowerUse.Read(row.Text(name))?.Held);

    private sealed record Good(string Name, Func<int> Held, Action<int> Hold, Func<Row, int?> In);
}
