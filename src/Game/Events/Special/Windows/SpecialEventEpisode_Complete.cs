using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Special.Windows;

/// <summary>All levels of the special event are won: its chest shakes and springs open.</summary>
public sealed class SpecialEventEpisode_Complete : EventCompleted, INamedWindow
{
    public SpecialEventEpisode_Complete() => Rewards = SpecialEvent.RewardsList;

    public static string ScreenName => "SpecialEvent_Episode_Complete";

    protected override string OpenChest => "icons/chest-gold-open";

    protected override SharedNews News =>
        new(Name, Texts.Get("txtFbHlownTitle"), Texts.Get("txtFbHlownMsg")) { IsRecorded = false };

    protected override double FlightAfter => 3.2;

    protected override void Celebrate(UiImage chest)
    {
        chest.Sprite = Host.Assets.Sprite("icons/chest-gold-closed");
        chest.After(0.4, () =>
        {
            Host.Sound.Play("BoxShakeSound");
            Host.Sound.Play("fireWorkSound");
            chest.ShakeTurned(7, 1, swings: 8);
        });
        chest.After(1.4, () =>
        {
            chest.Sprite = Host.Assets.Sprite(OpenChest);
            chest.Punch(new(0.15f), 0.4, swings: 1);
            Petals.Spark(chest);
        });
        chest.After(2.2, () => Host.Sound.Play("cheerSound"));
    }
}
