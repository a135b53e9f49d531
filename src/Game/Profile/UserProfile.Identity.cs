using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Files;
using Marrowbloom.Game.Profile.Identity;

namespace Marrowbloom.Game.Profile;

/// <summary>Who the player is.</summary>
public sealed partial class UserProfile
{
    private const string Guest = "Guest User";

    private readonly Signal _onDataChanged = new();
    private readonly List<string> _otherGames = [];
    private string _facebookId = "";
    private string _facebookName = "";

    /// <summary>The player's id in the cloud: a region, ":" and a GUID; empty before there is one.</summary>
    public static string UniqueId
    {
        get => ProfilePreferences.UserUniqueId.Value;
        set
        {
            ProfilePreferences.UserUniqueId.Value = value;
            if (File.PlayerId == value)
                return;
            File.PlayerId = value;
            File.Save();
        }
    }

    /// <summary>The player's id in the social network while logged in there, else empty.</summary>
    public static string FacebookId { get => Instance._facebookId; set => Instance._facebookId = value; }

    /// <summary>The player's name in the social network while logged in there, else empty.</summary>
    public static string FacebookName { get => Instance._facebookName; set => Instance._facebookName = value; }

    /// <summary>The player has saved another picture or name, or the same again.</summary>
    public static Signal OnDataChanged => Instance._onDataChanged;

    /// <summary>The player has picked picture or name, not chance.</summary>
    public static bool IsIdentityChosen
    {
        get => ProfilePreferences.SetAvatarByUser.Value;
        set => ProfilePreferences.SetAvatarByUser.Value = value;
    }

    private static string ReviewPage => KeyManager.Instance.GetFieldValue("RateUsURL", "");

    /// <summary>The last two groups of the player's id, by which support knows them.</summary>
    public static string GetShortUniqueId() => GetShortUniqueId(UniqueId);

    public static string GetShortUniqueId(string id) =>
        id.Length > 14 && id.Split(':') is [_, var guid, ..] && guid.Split('-') is [.., var first, var second]
            ? $"{first}-{second}"
            : "";

    /// <summary>Our other games on this device, joined by ","; "NA" for none.</summary>
    public static string OtherInstalledGames =>
        Instance._otherGames.Count == 0 ? "NA" : string.Join(',', Instance._otherGames);

    public static void AddInstalledGames(string name)
    {
        if (!Instance._otherGames.Contains(name))
            Instance._otherGames.Add(name);
    }

    /// <summary>Whether this copy has a page in a store, where it can be rated.</summary>
    public static bool HasStorePage => ReviewPage.Length > 0;

    /// <summary>Leads the player to the game's page in its store. False where there is none.</summary>
    public static bool OpenStorePage() => HasStorePage && Instance.Host.Shell.OpenLink(ReviewPage);

    /// <summary>The same for a review. The player is not asked again, even where there is no page.</summary>
    public static bool OpenApplicationReviewPage()
    {
        ProfilePreferences.RateUsDone.Value = true;
        return OpenStorePage();
    }

    /// <summary>Whether the player has typed a name.</summary>
    public static bool HasName => ProfilePreferences.GameUserName.Value is not ("" or Guest);

    /// <summary>The name to show: the social network's, the typed one, or "You".</summary>
    public static string GetUserName()
    {
        if (FacebookName.Length > 0)
            return FacebookName;
        return HasName ? ProfilePreferences.GameUserName.Value : Texts.Get("txtYou");
    }

    /// <summary>Shows the player by a picture of their choice, or by any where it is unknown.</summary>
    public static void TakeAvatar(int avatarId)
    {
        var isKnown = UserAvatar.PictureOf(avatarId) is not null;
        ProfilePreferences.AvatarId.Value = isKnown ? avatarId : Instance.Host.Effects.Pick(UserAvatar.All).AvatarId;
        ProfilePreferences.MayExchangeAvatar.Value = !isKnown;
    }

    /// <summary>Takes name and picture back from the cloud, after the preferences were lost.</summary>
    internal static void RecallLook(string name, int avatarId)
    {
        if (!HasName)
            ProfilePreferences.GameUserName.Value = name;
        if (ProfilePreferences.MayExchangeAvatar.Value)
            TakeAvatar(avatarId);
        IsIdentityChosen |= HasName;
    }

    // who has lost the preferences must not become a second player in the cloud
    private void RecallPlayer()
    {
        if (UniqueId.Length == 0 && _user.PlayerId.Length > 0)
        {
            // they have also counted the purchases: now the greater numbers hold
            _user.SharedByOthers = UserFile.Unknown;
            _user.Save();
        }

        UniqueId = UniqueId.Length > 0 ? UniqueId : _user.PlayerId;
    }

    private void LoadIdentity()
    {
        if (ProfilePreferences.AvatarId.Value == 0)
            TakeAvatar(0);
    }
}
