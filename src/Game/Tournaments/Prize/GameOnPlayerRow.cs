using System.Security.Cryptography;
using System.Text;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>
/// The player's registration and match in the cloud, so that both outlive a run. The token lies there sealed.
/// </summary>
internal static class GameOnPlayerRow
{
    private const int NonceSize = 12;
    private const int TagSize = 16;

    public static bool HasKey => KeyText.Length > 0;

    private static string KeyText => KeyManager.Instance.GetFieldValue("GameOnTokenKey", "");

    private static Key OwnKey => new(UserProfile.UniqueId);

    /// <summary>The token is empty where there is none, or one under another key.</summary>
    public static Answer<(string Token, string TournamentId, string MatchId)> CheckForGameOnTournamentStatus()
    {
        var loaded = Gateway.Tables.Load(Tables.PrizePlayers, OwnKey);
        loaded.Watch(reply =>
        {
            if (!reply.IsOk)
                GameOnService.Trace("AWS Exception when getting data from server");
        });
        return loaded.Map(row => row ?? [])
            .Map(row => (Unseal(row.Text("PlayerToken")), row.Text("TournamentId"), row.Text("MatchId")));
    }

    public static Answer<Done> InsertGameOnData(string playerToken, string externalPlayerId)
    {
        var row = new Row
        {
            ["Unique_Id"] = UserProfile.UniqueId,
            ["PlayerToken"] = Seal(playerToken),
            ["ExternalPlayerId"] = externalPlayerId,
        };
        var stored = Gateway.Tables.Put(Tables.PrizePlayers, [row]);
        stored.Watch(reply =>
            GameOnService.Trace(reply.IsOk ? "Success Fully Inserted Player Token" : $"UnSuccesss=={reply.Error}"));
        return stored;
    }

    public static void InsertGameOnPlayerTournamentsData(string tournamentId, string matchId) => Gateway.Tables
        .Update(Tables.PrizePlayers, OwnKey, [Change.Set("TournamentId", tournamentId), Change.Set("MatchId", matchId)])
        .Report(nameof(InsertGameOnPlayerTournamentsData));

    public static void UpdateTournamentOnClaim() => Gateway.Tables
        .Update(Tables.PrizePlayers, OwnKey, [Change.Remove("TournamentId"), Change.Remove("MatchId")])
        .Report(nameof(UpdateTournamentOnClaim));

    /// <summary>Those of the prizes that this device may claim: the service doesn't tell which one has.</summary>
    public static Answer<List<string>> TakeClaims(IReadOnlyList<string> prizeIds)
    {
        var own = new List<string>();
        return Take(0);

        Answer<List<string>> Take(int index) => index == prizeIds.Count
            ? Answer.Of(own)
            : TakeClaim($"Prize_{prizeIds[index]}").Next(isOwn =>
            {
                if (isOwn)
                    own.Add(prizeIds[index]);
                return Take(index + 1);
            });

        static Answer<bool> TakeClaim(string name) =>
            DeviceClaim.Take(Tables.PrizePlayers, OwnKey, name, Test.Missing(name));
    }

    private static AesGcm Cipher() => new(SHA256.HashData(Encoding.UTF8.GetBytes(KeyText)), TagSize);

    // nonce, tag and text; the player's id is sealed in, so that a token copied into another row is none
    private static string Seal(string token)
    {
        var plain = Encoding.UTF8.GetBytes(token);
        var box = RandomNumberGenerator.GetBytes(NonceSize + TagSize + plain.Length).AsSpan();
        using var cipher = Cipher();
        cipher.Encrypt(
            box[..NonceSize], plain, box[(NonceSize + TagSize)..], box.Slice(NonceSize, TagSize),
            Encoding.UTF8.GetBytes(UserProfile.UniqueId));
        return Convert.ToBase64String(box);
    }

    private static string Unseal(string text)
    {
        try
        {
            var box = Convert.FromBase64String(text).AsSpan();
            if (box.Length <= NonceSize + TagSize)
                return "";
            var plain = new byte[box.Length - NonceSize - TagSize];
            using var cipher = Cipher();
            cipher.Decrypt(
                box[..NonceSize], box[(NonceSize + TagSize)..], box.Slice(NonceSize, TagSize), plain,
                Encoding.UTF8.GetBytes(UserProfile.UniqueId));
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException)
        {
            return "";
        }
    }
}
