using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Special.Windows;

/// <summary>Tells from when the special event can be played, or that it can, and leads onto its map.</summary>
public sealed class SpecailEvent_Locked_Status(bool isLocked) : Window, INamedWindow
{
    public const string UnlockedName = "SpecialEvent_Unlocked";

    public static string ScreenName => "SpecialEvent_Locked";

    protected override void Build(UiRect root)
    {
        var sheet = EventSheet.WithBadge(root, "txtSpecialEvent", SpecialEvent.Badge, out var badge);
        if (isLocked)
            new UiImage(badge, "ui/lock") { Size = new(84) }.Place(At.Right, -24, -26);
        var levels = Numbers.Narrow(UserProfile.TotalSpecialEventLevles);
        sheet.About.Text(
            isLocked ? Texts.Get("txtSpecialEventLocked", SpecialEvent.UnlockLevelForTheme)
                : Texts.Get("christmasholidays_msg").Replace("##", levels, StringComparison.Ordinal),
            mostHeight: 170);
        sheet.About.Main(isLocked ? "ok" : "txtPlay", OnPlayButtonPressed);
    }

    private void OnPlayButtonPressed()
    {
        if (!SpecialEvent.Instance.IsSpecialEpisode)
            MapPopups.Instance.Clear();
        Close();
        SpecialEvent.Instance.Enter();
    }
}
