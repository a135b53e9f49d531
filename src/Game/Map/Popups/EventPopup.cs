using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Map.Popups;

/// <summary>
/// A window that shows on the map while there is reason for it. Whether it is due is asked when somebody thinks of it, and
/// once more when its turn has come: the event may be over by then, or another device may have had the box.
/// </summary>
public sealed class EventPopup(string name, PopupPriority priority, Func<bool> isDue, Action? show = null)
{
    /// <summary>Gives it its place among the checks that end an arrival.</summary>
    public EventPopup Checked(ArrivalCheck place)
    {
        MapPopups.Instance.AddCheck(place, Check);
        return this;
    }

    /// <summary>Shows it, or lets it wait for its turn, if it is due.</summary>
    public void Check()
    {
        if (isDue())
            MapPopups.Instance.AddDetailsInPopupList(new(name, priority, Open));
    }

    /// <summary>Something has happened: a player who is on the map need not wait for the next arrival.</summary>
    public void Offer()
    {
        if (EpisodeScreen.Seen is not null)
            Check();
    }

    /// <summary>For what is worth a look but no wait: only if the player sees the bare map, nothing due.</summary>
    public void OfferIfIdle()
    {
        if (StackManager.Instance.PeekScreen() is EpisodeScreen && MapPopups.Instance.Waiting.Count == 0)
            Offer();
    }

    private void Open()
    {
        if (!isDue())
            return;
        if (show is null)
            StackManager.Instance.SpawnUIScreen(name);
        else
            show();
    }
}
