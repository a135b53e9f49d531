using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.SectionList;

/// <summary>
/// All sections of the map as cards, the highest at the top. It opens at the player's; a card that is pressed closes
/// its window and takes the map there.
/// </summary>
internal sealed class MapList(Window window)
{
    private const double JumpAfter = 0.2;

    private readonly EpisodeMap _map = new(window.Host.Assets, UserProfile.TotalLevels);
    private readonly double _openedAt = window.Host.Clock.Game;

    public void AddTo(UiRect parent, float height)
    {
        var (count, step) = (_map.Sections, MapCard.Height + 10);
        var list = new LongList(parent, new(Panel.ContentWidth + 24, height), count, step, (row, index) =>
            _ = new MapCard(row, _map, count - index, window.Host.Clock.Game - _openedAt, OnChangeMap));
        var own = count - EpisodeMap.SectionOf(UserProfile.LastUnlokedLevel);
        list.Reveal(Math.Min(count - 1, own + (int)(height / step / 2)));
    }

    private void OnChangeMap(int section)
    {
        window.Close();
        if (StackManager.Instance.Find<EpisodeScreen>() is { } map)
            map.After(JumpAfter, () => map.UpdateMapPosition(section));
    }
}
