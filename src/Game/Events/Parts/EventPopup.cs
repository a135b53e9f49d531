using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;

namespace Marrowbloom.Game.Events.Parts;

/// <summary>
/// A window that an event wants to show on the map. Whether it is due is asked at each arrival, and once more when its
/// turn has come: the event may be over by then.
/// </summary>
public sealed class EventPopup(string name, PopupPriority priority, Func<bool> isDue, Action? show = null)
{
    private PopupQueue Entry => new(name, priority, () =>
    {
        if (!isDue())
            return;
        if (show is null)
            StackManager.Instance.SpawnUIScreen(name);
        else
            show();
    });

    /// <summary>Gives it its row in the check that ends an arrival.</summary>
    public EventPopup Checked(int row, Action? effect = null, bool isOnEveryMap = false)
    {
        MapPopups.Instance.AddCheck(new(row, isDue, Entry, effect, isOnEveryMap));
        return this;
    }

    /// <summary>For what is worth a look but no wait: only if the player sees the bare map, nothing due.</summary>
    public void OfferIfIdle()
    {
        if (StackManager.Instance.PeekScreen() is EpisodeScreen && MapPopups.Instance.Waiting.Count == 0)
            Offer();
    }

    /// <summary>Something has happened: a player who is on the map need not wait for the next arrival.</summary>
    public void Offer()
    {
        if (EpisodeScreen.Seen is not null && isDue())
            MapPopups.Instance.AddDetailsInPopupList(Entry);
    }
}
