using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Events.Special.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Special;

/// <summary>The special event. Its button shows only while it is awake.</summary>
internal sealed class SpecialEventArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(EpisodeScreen.ScreenName, SampleStage.Empty)
        { Look = "special", Before = () => SpecialEvent.Instance.Enter(), Seconds = 4 },
        new(SpecialEventEpisode_Complete.ScreenName) { Seconds = 5 },
    ];

    public override void AddManagers(GameObject managers) => managers.Add<SpecialEvent>();

    public override void AddWindows(StackManager stack)
    {
        stack.Register(SpecailEvent_Locked_Status.ScreenName, () => new SpecailEvent_Locked_Status(isLocked: true));
        stack.Register(SpecailEvent_Locked_Status.UnlockedName, () => new SpecailEvent_Locked_Status(isLocked: false));
        stack.Register<SpecialEventEpisode_Status>();
        stack.Register<SpecialEventEpisode_Complete>();
    }

    public override void TakePlaces(GameObject managers)
    {
        var (special, map) = (SpecialEvent.Instance, MapPlaces.Instance);
        LevelPlan.Instance.Series.Add(special);
        map.EventMaps.Add(special);
        map.LeftButtons.Add(
            new(() => UserProfile.SpecialEventAvailable && Constants.IsAgeAbove13, AddButton), order: 9);
        map.BeforeTravel.Add(special.WalkToChest);
        map.AfterTravel.Add(special.CallSpecialEventCompletePopup);
        new EventPopup(SpecailEvent_Locked_Status.ScreenName, PopupPriority.LevelTournament,
            () => special.IsSpecialEpisode && SpecialEvent.IsLocked)
            .Checked(ArrivalCheck.SpecialEventLocked);
    }

    private static void AddButton(UiRect cell)
    {
        var button = new EventButton(cell, SmallPicture.Of(SpecialEvent.Badge), SpecialEvent.Instance.Enter);
        if (!SpecialEvent.IsUnseen)
            return;
        var arrow = new UiImage(button, "ui/arrow") { Size = new(48), Turn = 90 }.Place(At.Bottom, 0, 16);
        arrow.MoveYTo(4, 0.5).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }
}
