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
    private const int MostTries = 10;

    /// <summary>The device's level, or the one that it has taken over and whose records are still to come.</summary>
    public static int Level => Math.Max(UserProfile.LastUnlokedLevel, CloudPreferences.AdoptedLevel.Value);

    public static Answer<Row?> Load() => Load(UserProfile.UniqueId);

    public static bool IsFurther(Row row) => Math.Min(row.Int("LastUnlockedLevel"), UserProfile.TotalLevels) > Level;

    public static Answer<Done> ReadCoins() => CloudIdentity.FetchUserCognitoId().Next(Load).Do(row =>
    {
        if (row is null)
            return;
        SharedGoods.Take(row);
        if (!SharedGoods.AreSent)
            DataBaseManager.UpdateUserProfileCoins();
        DataBaseManager.OnUserCoinDetailFetched.Emit();
    });

    public static Answer<Done> ReadGrants(string uniqueId) =>
        Load(uniqueId).Do(row => SharedGoods.TakeMarks(row ?? []));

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

    /// <summary>Writes the whole row.</summary>
    public Answer<Done> Write(Row stored)
    {
        Notice(stored);
        return Write(stored, _ => true, tries: 1);
    }

    /// <summary>Writes the goods alone.</summary>
    public Answer<Done> WriteCoins(Row stored) =>
        Write(stored, attribute => attribute == "Unique_Id" || SharedGoods.Has(attribute), tries: 1);

    private static Answer<Row?> Load(string uniqueId) =>
        Gateway.Tables.Load(Tables.Profile, new(uniqueId)).ForThisPlayer();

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

    // another device may write between this one's look at the row and its own write: then it looks again
    private Answer<Done> Write(Row stored, Func<string, bool> isWritten, int tries)
    {
        SharedGoods.Take(stored);
        var row = new Row(profileRow.Updated(stored).Where(attribute => isWritten(attribute.Key)));
        var written = new Answer<Done>();
        Save(stored, row).Watch(reply =>
        {
            if (reply.IsRefused && tries < MostTries)
                Load().Next(again => again is null ? Answer.Error<Done>("no row") : Write(again, isWritten, tries + 1))
                    .Watch(written.Arrive);
            else
                written.Arrive(reply);
        });
        return written;
    }

    // goods that the disk refuses stay at home: after a kill they would come back from the cloud and be given again
    private static Answer<Done> Save(Row? stored, Row row) => !UserProfile.File.IsRefused
        ? SharedGoods.Save(stored, row)
        : Gateway.Tables.Save(
            Tables.Profile, new(row.Where(attribute => !SharedGoods.Has(attribute.Key)))).ForThisPlayer();

    private Answer<ProfileMerge?> Insert()
    {
        // a row that is made from the device has nothing to give back to it
        if (DataBaseManager.IsUserChanged)
            CloudPreferences.UserChanged.Value = 2;
        return Save(stored: null, profileRow.New()).Map(_ => default(ProfileMerge));
    }

    private ProfileMerge Apply(Row row)
    {
        var id = row.Text("Unique_Id");
        var isOwn = id == UserProfile.UniqueId;
        // who has not played yet is no match for the player whom they join, whose coins would else be lost
        var isBlank = !UsersProfileData.HasPlayed && !isOwn;
        if (isOwn && UserProfile.File.HasLostPreferences)
            UserProfile.RecallLook(row.Text("UserName"), row.Int("AvatarId"));
        if (isOwn)
            SharedGoods.Take(row);
        var merge = ProfileMerge.Of(
            new(UserProfile.UniqueId, isBlank ? 0 : Level, Balances.OnDevice),
            new(id, row.Int("LastUnlockedLevel"), Balances.Of(row)),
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
        if (!isOwn)
            JoinGoods(row, merge);
        if (merge.IsAdopted)
        {
            CloudPreferences.AdoptedLevel.Value = merge.Result.Level;
            profileRow.Adopt(row);
        }

        foreach (var game in row.Text("InstalledGames").Split(',').Where(name => name is not ("" or "NA")))
            UserProfile.AddInstalledGames(game);
        GameHost.Current.Files.SaveTogether();
        profileRow.Merged.Emit((row, merge));
        Notice(row);
        DataBaseManager.OnUserCoinDetailFetched.Emit();
        return merge;
    }

    private static void JoinGoods(Row row, ProfileMerge merge)
    {
        if (merge.Case != MergeCase.DeviceFurther)
        {
            SharedGoods.Join(row, merge.Result.Coins);
            return;
        }

        // the row stays behind, and with it what an operator has put there for this player
        Balances.OnDevice = merge.Result.Coins;
        if (row.Int("CoinsToAdd") is > 0 and var coins)
            Grants.Once("CoinsToAdd", $"{merge.Cloud.UniqueId} {coins}", () => PayExtraCoins(coins));
    }

    private static void PayExtraCoins(int coins)
    {
        UserProfile.AddCoins(coins, shouldUpdateAWS: false, CoinType.Purchased);
        UserProfile.UpdateTotalInAppCount();
    }

    private void Notice(Row row)
    {
        PlayerRecords.StoreNextLevelDifficulty(row, fromLevel: Level + 1);
        profileRow.Read.Emit(row);
    }
}
