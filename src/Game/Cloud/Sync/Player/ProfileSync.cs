using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>Reads, merges and writes the profile row and the balances in it.</summary>
internal sealed class ProfileSync(ProfileRow profileRow)
{
    private static readonly string[] BalanceNames = ["Coin", "FreeCoin", "PurchasedCoin", "SpentCoin"];

    private readonly Balances _atStart = Balances.OnDevice;

    /// <summary>The device's level, or the one that it has taken over and whose records are still to come.</summary>
    public static int Level => Math.Max(UserProfile.LastUnlokedLevel, CloudPreferences.AdoptedLevel.Value);

    public static Answer<Row?> Load() => Load(UserProfile.UniqueId);

    public static bool IsFurther(Row row) => Math.Min(row.Int("LastUnlockedLevel"), UserProfile.TotalLevels) > Level;

    public static Answer<Done> WriteCoins(Row stored)
    {
        PayExtraCoins(stored, mayTake: false);
        return Update(new Row
        {
            ["Unique_Id"] = stored["Unique_Id"],
            ["Coin"] = UserProfile.CoinBalance,
            ["FreeCoin"] = UserProfile.FreeCoin,
            ["PurchasedCoin"] = UserProfile.PurchasedCoin,
            ["SpentCoin"] = UserProfile.SpentCoin,
            ["TotalInAppCount"] = ProfilePreferences.TotalInAppCount.Value,
        });
    }

    public static Answer<Done> ReadCoins()
    {
        var asked = Balances.OnDevice;
        return CloudIdentity.FetchUserCognitoId().Next(Load).Do(row =>
        {
            if (row is null)
                return;
            if (Balances.AreConfirmed && Balances.OnDevice == asked)
            {
                Balances.OnDevice = Balances.Of(row);
                Balances.OnDevice.Confirm();
            }
            else
            {
                DataBaseManager.UpdateUserProfileCoins();
            }

            DataBaseManager.OnUserCoinDetailFetched.Emit();
        });
    }

    /// <summary>
    /// Merges a player's row into the device. Without one the device's own is made, and nothing is merged.
    /// </summary>
    public Answer<ProfileMerge?> Merge(string uniqueId) => Load(uniqueId).Next(row =>
    {
        if (row is not null)
            return Answer.Of<ProfileMerge?>(Apply(row)).ForThisPlayer();
        if (CloudPreferences.UniqueIdToMerge.Value == uniqueId)
            CloudPreferences.UniqueIdToMerge.Delete();
        return uniqueId == UserProfile.UniqueId ? Insert() : Merge(UserProfile.UniqueId);
    });

    public Answer<Done> Write(Row stored)
    {
        Notice(stored);
        PayExtraCoins(stored, mayTake: false);
        return Update(profileRow.Updated(stored));
    }

    private static Answer<Row?> Load(string uniqueId) =>
        Outside.Tables.Load(Tables.Profile, new(uniqueId)).ForThisPlayer();

    // coins that the disk refuses stay at home: after a kill they would come back from the cloud and be given again
    private static Answer<Done> Update(Row row)
    {
        if (!UserProfile.File.IsRefused)
            return Save(row);
        var rest = new Row(row.Where(attribute => !BalanceNames.Contains(attribute.Key)));
        return Outside.Tables.Save(Tables.Profile, rest).ForThisPlayer();
    }

    // a balance that holds the row's CoinsToAdd clears them in the same write
    private static Answer<Done> Save(Row row)
    {
        if (CloudPreferences.ExtraCoinsAdded.IsSet)
            row["CoinsToAdd"] = 0;
        return Outside.Tables.Save(Tables.Profile, row).ForThisPlayer().Do(_ =>
        {
            Balances.Of(row).Confirm();
            CloudPreferences.ExtraCoinsAdded.Delete();
        });
    }

    /// <summary>
    /// Pays what an operator has put into the row, unless that very amount was paid and not yet cleared.
    /// </summary>
    private static void PayExtraCoins(Row row, bool mayTake)
    {
        var coins = row.Int("CoinsToAdd");
        if (coins == CloudPreferences.ExtraCoinsAdded.Value)
            return;
        CloudPreferences.ExtraCoinsAdded.Delete();
        if (coins == 0 || (coins < 0 && !mayTake))
            return;
        GameHost.Current.Files.SaveTogether();
        CloudPreferences.ExtraCoinsAdded.Value = coins;
        UserProfile.AddCoins(coins, shouldUpdateAWS: false, CoinType.Purchased);
        if (coins > 0)
            UserProfile.UpdateTotalInAppCount();
    }

    private static void TakeIdentity(Row row, ProfileMerge merge)
    {
        UserProfile.UniqueId = merge.Result.UniqueId;
        if (!SocialIdentity.IsKnown && SocialIdentity.IsId(row.Text("FB_Id")))
            SocialIdentity.MeId = row.Text("FB_Id");
        if (StoredText.Date(row.Text("LastPlayedDate")) is not { } lastDay)
            return;
        // the row of the same player may be older than today's count
        var days = row.Int("ActivePlayingDays");
        if (merge.IsAdopted || days > UserProfile.GetActivePlayingDay())
            UserProfile.UpdateActiveDaysPrefs(lastDay, days);
    }

    private Answer<ProfileMerge?> Insert()
    {
        // a row that is made from the device has nothing to give back to it
        if (DataBaseManager.IsUserChanged)
            CloudPreferences.UserChanged.Value = 2;
        return Save(profileRow.New()).Map(_ => default(ProfileMerge));
    }

    private ProfileMerge Apply(Row row)
    {
        // who has not played yet is no match for the player whom they join, whose coins would else be lost
        var isBlank = !UsersProfileData.HasPlayed && row.Text("Unique_Id") != UserProfile.UniqueId;
        var merge = ProfileMerge.Of(
            new(UserProfile.UniqueId, isBlank ? 0 : Level, Balances.OnDevice),
            new(row.Text("Unique_Id"), row.Int("LastUnlockedLevel"), Balances.Of(row)),
            UserProfile.TotalLevels,
            isUserChanged: CloudPreferences.UserChanged.Value == 1,
            isFirstLogin: CloudPreferences.IsDefaultLogin.Value == 1);
        var isLastToMerge = !CloudPreferences.UniqueIdToMerge.IsSet
            || CloudPreferences.UniqueIdToMerge.Value == merge.Cloud.UniqueId;
        if (merge.Case == MergeCase.UserChanged)
        {
            CloudPreferences.UserChanged.Value = 2;
            UserProfile.ResetEpisodeRewardPrefs();
        }
        else if (CloudPreferences.IsDefaultLogin.Value == 1 && isLastToMerge)
        {
            CloudPreferences.IsDefaultLogin.Value = 2;
        }

        if (merge.Case != MergeCase.DeviceFurther)
            TakeIdentity(row, merge);
        if (merge.Result.Coins != merge.Device.Coins && !BringsNoNewCoins(merge))
            Balances.OnDevice = merge.Result.Coins;
        if (merge.IsAdopted)
            Adopt(row, merge);
        PayExtraCoins(row, mayTake: true);
        foreach (var game in row.Text("InstalledGames").Split(',').Where(name => name is not ("" or "NA")))
            UserProfile.AddInstalledGames(game);
        GameHost.Current.Files.SaveTogether();
        profileRow.Merged.Emit((row, merge));
        Notice(row);
        DataBaseManager.OnUserCoinDetailFetched.Emit();
        return merge;
    }

    // the player's own row is further, with a balance that this device has had: what it did since then is the newer
    private bool BringsNoNewCoins(ProfileMerge merge) =>
        merge.Case == MergeCase.CloudFurther && merge.Cloud.UniqueId == merge.Device.UniqueId
        && (merge.Cloud.Coins.WereConfirmed || merge.Cloud.Coins.IsSameAs(_atStart));

    private void Adopt(Row row, ProfileMerge merge)
    {
        CloudPreferences.AdoptedLevel.Value = merge.Result.Level;
        merge.Cloud.Coins.Confirm();
        profileRow.Adopt(row);
        // the row's balance never held what this device was paid and has not sent yet
        CloudPreferences.ExtraCoinsAdded.Delete();
    }

    private void Notice(Row row)
    {
        PlayerRecords.StoreNextLevelDifficulty(row, fromLevel: Level + 1);
        profileRow.Read.Emit(row);
    }
}
