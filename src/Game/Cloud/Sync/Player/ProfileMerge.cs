using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>
/// Which side wins when the device meets a profile row, and where the player stands after it. Of coins it decides only
/// between two players: those of one are <see cref="SharedGoods"/>.
/// </summary>
/// <param name="Case">How they stood to each other.</param>
/// <param name="Device">The device before the merge.</param>
/// <param name="Cloud">The row.</param>
/// <param name="Result">The device after it.</param>
public sealed record ProfileMerge(MergeCase Case, Standing Device, Standing Cloud, Standing Result)
{
    /// <summary>Whether the row's level and counters take the place of the device's.</summary>
    public bool IsAdopted => Case is MergeCase.UserChanged or MergeCase.CloudFurther;

    /// <param name="device">The device.</param>
    /// <param name="cloud">The row.</param>
    /// <param name="totalLevels">The number of levels that there are; a row counts no further.</param>
    /// <param name="isUserChanged">The device was wiped for this player.</param>
    /// <param name="isFirstLogin">
    /// The device's own player joins an account: the account's id stays, with the further level and the greater balance,
    /// whoever brings them, and what either has bought.
    /// </param>
    public static ProfileMerge Of(
        Standing device, Standing cloud, int totalLevels, bool isUserChanged, bool isFirstLogin)
    {
        var level = Math.Min(cloud.Level, totalLevels);
        var (mine, theirs) = (device.Coins, cloud.Coins);
        var areTwo = device.UniqueId != cloud.UniqueId;
        var joins = isFirstLogin && areTwo;
        var (purchased, spent) = (mine.Purchased.Plus(theirs.Purchased), mine.Spent.Plus(theirs.Spent));
        if (isUserChanged)
            return Ends(MergeCase.UserChanged, cloud with { Level = Math.Max(1, level) });
        // what is left of the purchases of each; the one whose balance stays has its own in it
        var (ours, bought) = (Math.Max(0, mine.Purchased - mine.Spent), Math.Max(0, theirs.Purchased - theirs.Spent));
        var (fromDevice, fromCloud) = (mine.Coin.Plus(bought), theirs.Coin.Plus(joins ? ours : 0));
        if (level > device.Level)
        {
            // who has not played yet brings no coins but bought ones
            var coin = joins && device.Level > 0 ? Math.Max(fromDevice, fromCloud) : fromCloud;
            var coins = areTwo ? new(coin, theirs.Free, purchased, spent) : mine;
            return Ends(MergeCase.CloudFurther, new(cloud.UniqueId, level, coins));
        }

        if (level == device.Level || joins)
        {
            // the device writes over a row that others may share: what was bought there must not be lost
            var coin = joins ? Math.Max(fromDevice, fromCloud) : fromDevice;
            var coins = areTwo ? new(coin, mine.Free, purchased, spent) : mine;
            var how = level == device.Level ? MergeCase.Equal : MergeCase.Joined;
            return Ends(how, new(cloud.UniqueId, device.Level, coins));
        }

        return Ends(MergeCase.DeviceFurther, device);

        ProfileMerge Ends(MergeCase found, Standing result) => new(found, device, cloud, result);
    }
}
