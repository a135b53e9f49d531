using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Events.Parts;

namespace Marrowbloom.Game.Events.Special.Windows;

/// <summary>All levels of the special event are won: its chest is the golden one.</summary>
public sealed class SpecialEventEpisode_Complete : EventCompleted, INamedWindow
{
    public SpecialEventEpisode_Complete() => Rewards = SpecialEvent.RewardsList;

    public static string ScreenName => "SpecialEvent_Episode_Complete";

    protected override string Metal => "gold";

    protected override SharedNews News =>
        new(Name, Texts.Get("txtFbHlownTitle"), Texts.Get("txtFbHlownMsg")) { IsOfPrize = true };

    protected override double FlightAfter => 3.2;

    protected override void PlaySounds(UiImage chest)
    {
        chest.After(0.4, () => Host.Sound.Play("fireWorkSound"));
        chest.After(2.2, () => Host.Sound.Play("cheerSound"));
    }
}
