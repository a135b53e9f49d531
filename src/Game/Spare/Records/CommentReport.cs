/*
 * Posts a player's comment under named fields, along with the app version, device and paying state
 * as they stand at the moment of the call.
 */
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>Sends a player's comment to the maker's web server. No window asks for one.</summary>
public static class CommentReport
{
    /// <summary>
    /// The caller gets the pending answer itself, as nothing here reports a failed post. A purchase
    /// count of 0 sends isPaying as "0", 1 or more as "1".
    /// </summary>
    public static Answer<string> CallCommnetFunc(string comment) => MakerScripts.Post(
        "user_review/tmproducts/usercomments.php",
        ("AppVersion", UserProfile.AppVersion),
        ("OS", GameHost.Current.Device.System),
        ("platform", UserProfile.PlatForm),
        ("Model", GameHost.Current.Device.Model),
        ("isPaying", ProfilePreferences.TotalInAppCount.Value > 0 ? "1" : "0"),
        ("Comment", comment),
        ("AppName", Constants.GameName));
}
