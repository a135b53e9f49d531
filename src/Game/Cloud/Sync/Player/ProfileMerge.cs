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
    /// <param name="isFirstLogin">The device's own player joins an account: what either has bought is kept.</param>
    public static ProfileMerge Of(
        Standing device, Standing cloud, int totalLevels, bool isUserChanged, bool isFirstLogin)
    {
        var level = Math.Min(cloud.Level, totalLevels);
        var (mine, theirs) = (device.Coins, cloud.Coins);
        var areTwo = device.UniqueId != cloud.UniqueId;
        var carries = isFirstLogin && areTwo;
        var (purchased, spent) = (mine.Purchased.Plus(theirs.Purchased), mine.Spent.Plus(theirs.Spent));
        if (isUserChanged)
            return Ends(MergeCase.UserChanged, cloud with { Level = Math.Max(1, level) });
        if (level > device.Level)
        {
            var carry = carries && mine.Purchased > 0 ? Math.Max(0, mine.Purchased - mine.Spent) : 0;
            var coins = areTwo ? new(theirs.Coin.Plus(carry), theirs.Free, purchased, spent) : mine;
            return Ends(MergeCase.CloudFurther, new(cloud.UniqueId, level, coins));
        }

        if (level == device.Level)
        {
            // the device writes over a row that others may share: what was bought there must not be lost
            var bought = Math.Max(0, theirs.Purchased - theirs.Spent);
            var coins = areTwo ? new(mine.Coin.Plus(bought), mine.Free, purchased, spent) : mine;
            return Ends(MergeCase.Equal, new(cloud.UniqueId, level, coins));
        }

        var joins = carries && theirs.Purchased > Math.Max(0, theirs.Spent);
        return Ends(
            MergeCase.DeviceFurther,
            joins ? device with { Coins = mine with { Purchased = purchased, Spent = spent } } : device);

        ProfileMerge Ends(MergeCase how, Standing result) => new(how, device, cloud, result);
    }
}
