using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>Who the player is in the friends' network. It outlasts a logout.</summary>
public static class SocialIdentity
{
    /// <summary>The id of a player who has never logged in.</summary>
    public const string DefaultId = "1";

    public const string DefaultName = "Guest User";

    private const int LongestId = 64;

    private static readonly Preference<string> Id = new("FacebookId", DefaultId);
    private static readonly Preference<string> Name = new("FacebookName", DefaultName);
    private static readonly Preference<string> Gender = new("FacebookGender", "none");
    private static readonly Preference<string> AgeRange = new("FacebookAgeRange", "0_0");

    /// <summary>The account that the device's player is linked to.</summary>
    public static string MeId { get => Id.Value; internal set => Id.Value = value; }

    public static string MeName { get => Name.Value; internal set => Name.Value = value; }

    public static string MeGender { get => Gender.Value; internal set => Gender.Value = value; }

    /// <summary>The least age, "_" and the highest.</summary>
    public static string MeAge_Range { get => AgeRange.Value; internal set => AgeRange.Value = value; }

    /// <summary>Whether the player has ever logged in.</summary>
    public static bool IsKnown => MeId != DefaultId;

    /// <summary>
    /// Whether a text from outside is the id of a person or a request: digits and "_", safe in a path.
    /// </summary>
    public static bool IsId(string text) =>
        text.Length is > 0 and <= LongestId && text.All(letter => char.IsAsciiDigit(letter) || letter == '_');
}
