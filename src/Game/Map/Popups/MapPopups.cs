using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Map.Popups;

/// <summary>
/// Shows things on the map one at a time, the most important first, and only while the map is the top window and nobody
/// arrives there. Whoever wants to show a window on the map hands it over here.
/// </summary>
public sealed class MapPopups : Singleton<MapPopups>
{
    private readonly SortedDictionary<ArrivalCheck, Action> _checks = [];
    private readonly List<PopupQueue> _waiting = [];
    private GameTask? _next;
    private bool _isInterlude;

    /// <summary>What waits, in the order in which it will come.</summary>
    public IReadOnlyList<PopupQueue> Waiting => _waiting;

    /// <summary>The player arrives on the map: all wait.</summary>
    internal bool IsNormalFlowRunning { get; set; }

    /// <summary>One is about to be shown.</summary>
    private bool IsPopupFlowRunning => _next is { IsOver: false };

    private bool IsMapFree =>
        !IsNormalFlowRunning && !_isInterlude && StackManager.Instance.PeekScreen() is EpisodeScreen;

    /// <summary>Lets an area hand over what is due, after each arrival on the map from now on.</summary>
    public void AddCheck(ArrivalCheck place, Action check) => _checks[place] = _checks.GetValueOrDefault(place) + check;

    /// <summary>Shows something on the map: at once if nothing is in its way, else when its turn comes.</summary>
    public void AddDetailsInPopupList(PopupQueue popup)
    {
        if (IsMapFree && !IsPopupFlowRunning && _waiting.Count == 0)
        {
            _waiting.Add(popup);
            ShowFirst();
            return;
        }

        if (_waiting.Exists(other => other.Name == popup.Name)
            || StackManager.Instance.PeekScreen()?.Name == popup.Name)
            return;
        var place = _waiting.FindIndex(other => other.Priority > popup.Priority);
        _waiting.Insert(place < 0 ? _waiting.Count : place, popup);
    }

    /// <summary>For an entry that opens no window but plays on the map itself: the others wait for its end.</summary>
    public void WaitFor(GameTask show)
    {
        Run(Interlude());

        IEnumerator<Wait> Interlude()
        {
            _isInterlude = true;
            yield return Wait.Frame;
            yield return Wait.Until(() => show.IsOver);
            _isInterlude = false;
            ShowFirst();
        }
    }

    /// <summary>Forgets all that waits.</summary>
    public void Clear() => _waiting.Clear();

    /// <summary>An arrival has ended: what is due is shown.</summary>
    internal void CheckAllPopupsCondition()
    {
        var hadWaiting = _waiting.Count > 0;
        IsNormalFlowRunning = false;
        foreach (var (place, check) in _checks)
        {
            if (place >= ArrivalCheck.GameUpdate || UserProfile.IsMainMap)
                check();
        }

        InputController.DisableInputForDelay(0.5);
        if (hadWaiting)
            ShowFirst();
    }

    protected override void OnShow() => Listen(StackManager.Instance.OnScreenStatusUpdatedEvent, OnScreenStatusUpdated);

    private void OnScreenStatusUpdated(ScreenStatus status)
    {
        if (!status.IsSpawned && IsMapFree && _waiting.Count > 0 && !IsPopupFlowRunning)
            _next = Run(ShowFirstAfter(0.5));
    }

    private IEnumerator<Wait> ShowFirstAfter(double seconds)
    {
        yield return Wait.Seconds(seconds);
        ShowFirst();
    }

    private void ShowFirst()
    {
        // much may have happened since somebody asked, and one that opens no window holds nobody up
        while (IsMapFree && _waiting.Count > 0)
        {
            var popup = _waiting[0];
            _waiting.RemoveAt(0);
            if (UserProfile.IsMainMap || popup.IsForEveryMap)
                popup.Open();
            InputController.DisableInputForDelay(0.5);
        }
    }
}
