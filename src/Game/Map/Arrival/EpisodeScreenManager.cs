using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Map.Arrival;

/// <summary>
/// What happens each time the player comes to the map: the last unlocked level is brought into view, a new one is
/// reached by the player's frame, and then whatever wants to be shown is shown. One arrival runs at a time.
/// </summary>
internal sealed class EpisodeScreenManager : Component
{
    // who has come further knows the map
    private const int LastLevelOfIntro = 12;

    private readonly EpisodeScreen _screen;
    private readonly EpisodeScrollManager _scroll;
    private GameTask? _arrival;
    private bool _wasHidden = true;
    private bool _wasInterrupted;

    public EpisodeScreenManager(EpisodeScreen screen, EpisodeScrollManager scroll)
    {
        (_screen, _scroll) = (screen, scroll);
        Frame = new EpisodeScreenFrameMove(scroll);
    }

    public EpisodeScreenFrameMove Frame { get; }

    /// <summary>Begins an arrival; one that still runs ends with all its waits.</summary>
    public void Arrive(EpisodeLevelData data)
    {
        StackManager.Instance.EpisodeData = data;
        _arrival?.Stop();
        Frame.StopTasks();
        _arrival = Run(StateManager(data));
    }

    protected override void OnShow()
    {
        Listen(DataBaseManager.OnProgressChanged, () => Arrive(default));
        Listen(UpdateManager.Instance.OnEpisodeAdded, OnEpisodeAdded);
        _scroll.PrepareRuntimeEpisodes();
        if (!_wasInterrupted)
            Arrive(StackManager.Instance.EpisodeData);
    }

    protected override void OnHide()
    {
        _wasInterrupted = !MapPopups.Instance.IsNormalFlowRunning
            && StackManager.Instance.PeekScreen() is { IsInterruption: true };
        _wasHidden = !_wasInterrupted;
        MapPopups.Instance.IsNormalFlowRunning = false;
    }

    /// <summary>The map grows at once; the player arrives anew only where that cuts nothing short.</summary>
    private void OnEpisodeAdded()
    {
        _scroll.PrepareRuntimeEpisodes();
        if (StackManager.Instance.PeekScreen() == _screen && StackManager.Instance.EpisodeData == default
            && UserProfile.IsMainMap)
            Arrive(default);
        else
            _scroll.SyncMapProgress();
    }

    private IEnumerator<Wait> StateManager(EpisodeLevelData data)
    {
        MapPopups.Instance.IsNormalFlowRunning = true;
        var last = _scroll.Reached;
        var input = InputController.DisableInput(this);
        try
        {
            var isFirstLaunch = AppPreferences.FirstLevelOnLaunch.Value < 2;
            GameUIController.Instance.ShowLoading(isFirstLaunch ? 3 : 2, fadesIn: !_wasHidden);
            AppPreferences.FirstLevelOnLaunch.Value = 2;
            _wasHidden = false;

            _scroll.MoveEpisodeToLevel1(last);
            _scroll.SyncMapProgress();
            Frame.SetPositionForFrame(data.UnlockLevel && last > 1 ? last - 1 : last);
            if (data.UnlockEpisode && _scroll.Map.Event is not null)
                yield break;
            if (_scroll.Map.Event is null && !MapPreferences.IntroDone.Value && last <= LastLevelOfIntro)
            {
                yield return Wait.Seconds(2.5);
                MapPreferences.IntroDone.Value = true;
            }

            foreach (var wait in MapPlaces.Instance.BeforeTravel.Waits(_screen))
                yield return wait;
            yield return Wait.Frame;
            if (data.UnlockLevel)
            {
                var unlock = last > 1 ? Frame.MoveToPath(last) : Frame.SetLevelUnlockParticle(last, delay: 1.5);
                yield return Wait.For(Frame.Run(unlock));
            }
        }
        finally
        {
            input.Stop();
        }

        foreach (var wait in MapPlaces.Instance.AfterTravel.Waits(_screen))
            yield return wait;
        MapPopups.Instance.CheckAllPopupsCondition();
        StackManager.Instance.EpisodeData = new(ShowTreasureAnim: data.ShowTreasureAnim);
    }
}
