using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Arrival;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Map;

// The maps of events, and what the areas can have the map do.
public sealed partial class EpisodeScreen
{
    private const string MainMusic = "EpisodeBG";
    private const string EventMusic = "SoundClip";

    private EpisodeScrollManager? _mainMap;

    /// <summary>The map while the player sees it, also below popups; else none.</summary>
    public static EpisodeScreen? Seen =>
        StackManager.Instance.Find<EpisodeScreen>() is { IsShown: true } map ? map : null;

    private EpisodeScreenManager Manager => _scroll!.Get<EpisodeScreenManager>()!;

    /// <summary>An event was entered: the player arrives on its map.</summary>
    public static void ShowRunningMap()
    {
        StackManager.Instance.EpisodeData = default;
        UserProfile.CurrentLevel = LevelPlan.Newest;
        if (Seen is not { } screen)
            return;
        screen.Rebuild();
        screen.PlayMusic();
    }

    /// <summary>Leads from the map of an event back to the main one.</summary>
    public static void LeaveEvent()
    {
        if (MapPlaces.EventMap is not { } map)
            return;
        map.Leave();
        ShowRunningMap();
    }

    /// <summary>Shows levels and chest as they are now.</summary>
    public void SyncMapProgress() => _scroll!.SyncMapProgress();

    /// <summary>Brings a level into view at once.</summary>
    public void JumpTo(int level) => _scroll!.MoveEpisodeToLevel1(level);

    public void ScrollTo(int level, double seconds) => _scroll!.BringThisLevelToCenter(level, seconds);

    /// <summary>The player's frame goes back level by level to the first, and each is locked behind it.</summary>
    public IEnumerator<Wait> Rewind(int from) => Manager.Frame.Rewind(from);

    /// <summary>The last level of an event gets its mark, and the player's frame walks on to the chest.</summary>
    public IEnumerator<Wait> WalkToChest()
    {
        // the chest may be paid by now: its window counts what comes out of it, and brings the counters back
        yield return Wait.Frame;
        _buttons.FadeTo(0, 0.3);
        yield return Wait.For(Manager.Frame.Run(Manager.Frame.OnEventComplete()));
    }

    private void PlayMusic() =>
        UIAudioController.Instance.EnableBGSoundForUI(UserProfile.IsMainMap ? MainMusic : EventMusic);

    /// <summary>The main map is made once and kept; that of an event lives while the player is on it.</summary>
    private EpisodeScrollManager PutMap()
    {
        var wanted = MapPlaces.EventMap;
        if (_scroll is not null && _scroll.Map.Event != wanted)
        {
            _levelNoOfBoostScreen = 0; // it was a level of the other map
            _scroll.IsOn = false;
            if (_scroll != _mainMap)
                _scroll.Destroy();
            _scroll = wanted is null ? _mainMap : null;
        }

        var isNew = _scroll is null;
        var scroll = _scroll ??= new EpisodeScrollManager(Object, OpenBoostScreen, wanted);
        if (wanted is null)
            _mainMap = scroll;
        scroll.SetSiblingIndex(0);
        FitMap(scroll);
        if (isNew)
            scroll.Add(new EpisodeScreenManager(this, scroll));
        scroll.IsOn = true;
        return scroll;
    }
}
