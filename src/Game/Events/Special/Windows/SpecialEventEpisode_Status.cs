using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;

namespace Marrowbloom.Game.Events.Special.Windows;

/// <summary>What the chest at the end of the special event holds.</summary>
public sealed class SpecialEventEpisode_Status : Window, INamedWindow
{
    public static string ScreenName => "SpecialEvent_Episode_Start";

    protected override void Build(UiRect root)
    {
        var sheet = EventSheet.WithBadge(root, "txtSpecialEvent", "icons/chest-gold-closed", out _);
        sheet.About.Text(Texts.Get("txtEventRewards"), mostHeight: 120);
        sheet.About.Prizes(SpecialEvent.RewardsList);
        sheet.About.Main("ok", Close);
    }
}
