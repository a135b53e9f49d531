using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Events.Gifts;

/// <summary>The gift boxes on the map, and their fall onto their levels when an event was announced.</summary>
internal sealed class GiftBoxes : Singleton<GiftBoxes>
{
    // while they fall: the gifts that are still in the air, and the one that comes down now
    private readonly List<LevelGiftEventRewards> _inAir = [];
    private LevelGiftEventRewards? _falling;

    private static LevelGiftEventController Event => LevelGiftEventController.Instance;

    public void Put(MapSection section)
    {
        if (!Event.Time.IsRunning || Event.DoShowStartScreen)
            return;
        foreach (var gift in Event.Gifts.Where(
            gift => section.Has(gift.ShownLevel) && !gift.IsWon && !_inAir.Contains(gift)))
        {
            var button = new LevelGiftButton(section, gift);
            if (gift == _falling)
                button.Fall();
        }
    }

    /// <summary>The event was announced: its boxes come as soon as the map is free.</summary>
    public void SetLevelGiftboxes()
    {
        _inAir.AddRange(Event.Gifts);
        Event.DoShowStartScreen = false;
        MapPopups.Instance.AddDetailsInPopupList(new(nameof(SetLevelGiftboxes), PopupPriority.RuntimeCondition, () =>
        {
            var map = StackManager.Instance.Find<EpisodeScreen>()!;
            MapPopups.Instance.WaitFor(map.Run(Drop(map)));
        }));
    }

    /// <summary>At an arrival all stand where they belong, whatever became of their fall.</summary>
    public void Land()
    {
        if (_inAir.Count == 0)
            return;
        _inAir.Clear();
        MapPlaces.Instance.Redraw();
    }

    private IEnumerator<Wait> Drop(EpisodeScreen map)
    {
        if (!UserProfile.IsMainMap || _inAir.Count == 0)
            yield break;
        var input = InputController.DisableInput(map);
        while (_inAir is [var gift, ..])
        {
            map.JumpTo(gift.ShownLevel);
            _inAir.Remove(gift);
            _falling = gift;
            MapPlaces.Instance.Redraw();
            _falling = null;
            yield return Wait.Seconds(1);
        }

        map.JumpTo(UserProfile.LastUnlokedLevel);
        input.Stop();
    }
}
