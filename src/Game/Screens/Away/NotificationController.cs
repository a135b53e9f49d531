using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Audio;

namespace Marrowbloom.Game.Screens.Away;

/// <summary>Whether the player wants to be reminded of the game, and the reminder by which they came back.</summary>
public sealed class NotificationController : Singleton<NotificationController>
{
    public PlayerSwitch NotificationsEnabled { get; } = new("notificationsEnabled", isOn: true, storedOn: true);

    /// <summary>The text of the tapped notification, with its id after a "|". A desktop tells of none: "NA".</summary>
    public string NotificationReward { get; set; } = "NA";

    protected override void OnShow() => Listen(NotificationsEnabled.Changed, _ => Host.Preferences.Flush());
}
