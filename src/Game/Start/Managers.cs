using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;

namespace Marrowbloom.Game.Start;

/// <summary>Puts the game together out of its <see cref="Areas"/>.</summary>
public static class Managers
{
    /// <summary>Lets all areas join, with their managers on an object that lives as long as the game.</summary>
    /// <param name="host">The running game.</param>
    /// <param name="keys">The settings; none: the packaged ones.</param>
    /// <param name="more">Areas of a test or a tool, which come last.</param>
    public static GameObject Make(GameHost host, KeyManager? keys = null, params IEnumerable<Area> more)
    {
        var managers = new GameObject(host.Root, "Managers");
        var areas = new List<Area>();
        foreach (var area in Areas.All(keys).Concat(more).Where(area => area.IsOn))
        {
            area.AddManagers(managers);
            areas.Add(area);
        }

        areas.ForEach(area => area.AddWindows(StackManager.Instance));
        areas.ForEach(area => area.TakePlaces(managers));
        areas.ForEach(area => DataBaseManager.ForEachPlayer(area.Load));
        return managers;
    }
}
