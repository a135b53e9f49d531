using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Identity;

namespace Marrowbloom.Game.Profile;

/// <summary>Who the player is.</summary>
public sealed partial class UserProfile
{
    private const string Guest = "Guest User";

    private string _facebookId = "";
    private string _facebookName = "";

    /// <summary>The player's id in the cloud: a region, ":" and a GUID; empty before there is one.</summary>
    public static string UniqueId
    {
        get => ProfilePreferences.UserUniqueId.Value;
        set => ProfilePreferences.UserUniqueId.Value = value;
    }

    /// <summary>The player's id in the social network while logged in there, else empty.</summary>
    public static string FacebookId { get => Instance._facebookId; set => Instance._facebookId = value; }

    /// <summary>The player's name in the social network while logged in there, else empty.</summary>
    public static string FacebookName { get => Instance._facebookName; set => Instance._facebookName = value; }

    public static int AvatarId
    {
        get => ProfilePreferences.AvatarId.Value;
        set => ProfilePreferences.AvatarId.Value = value;
    }

    /// <summary>The last two groups of the player's id, by which support knows them.</summary>
    public static string GetShortUniqueId() => GetShortUniqueId(UniqueId);

    public static string GetShortUniqueId(string id) =>
        id.Length > 14 && id.Split(':') is [_, var guid, ..] && guid.Split('-') is [.., var first, var second]
            ? $"{first}-{second}"
            : "";

    public static void SetUserName(string name) => ProfilePreferences.GameUserName.Value = name;

    /// <summary>The name to show: the social network's, the typed one, or "You".</summary>
    public static string GetUserName()
    {
        if (FacebookName.Length > 0)
            return FacebookName;
        var name = ProfilePreferences.GameUserName.Value;
        return name is "" or Guest ? Texts.Get("txtYou") : name;
    }

    private void LoadIdentity()
    {
        if (AvatarId == 0)
            AvatarId = UserAvatar.All[Host.Effects.Next(0, UserAvatar.All.Count)].AvatarId;
    }
}
