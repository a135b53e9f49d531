using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Arrival;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Map;

/// <summary>A player who has won all levels before one, and the map they come to.</summary>
internal sealed class MapGame
{
    private EpisodeScreen? _screen;

    public MapGame(int lastUnlocked = 1, DeviceFacts? device = null, params IEnumerable<Area> areas)
        : this(new HostOptions { Device = device ?? new DeviceFacts() }, lastUnlocked, areas)
    {
    }

    public MapGame(HostOptions options, int lastUnlocked, params IEnumerable<Area> areas)
    {
        Host = new GameHost(options);
        Managers.Make(Host, null, areas);
        for (var level = 1; level <= lastUnlocked; level++)
            UserProfile.UpdateLevelData(
                new() { LevelNo = level, LevelScore = level < lastUnlocked ? 900 : 0, LevelStar = level < lastUnlocked ? 3 : 0 });
        UserProfile.LastUnlokedLevel = lastUnlocked;
        ProfilePreferences.IsNewUser.Delete();
        AppPreferences.FirstLevelOnLaunch.Value = 2;
        Game.Map.MapPreferences.IntroDone.Value = true;
    }

    public GameHost Host { get; }

    public static string? Top => StackManager.Instance.PeekScreen()?.Name;

    public EpisodeScrollManager Scroll => Screen.Object.Children.OfKind<EpisodeScrollManager>()!;

    public EpisodeScreenFrameMove Frame => Scroll.LevelContainer.Children.OfKind<EpisodeScreenFrameMove>()!;

    public bool HasGiftBox => Scroll.All<UiImage>().Any(image => image.Sprite?.Name == "ui/gift");

    /// <summary>How far the buttons above the map have moved out of sight.</summary>
    public float ButtonsAway => Screen.Object.Children.Named("Content").Children.Named("Buttons").Position.Y;

    private EpisodeScreen Screen => _screen ?? throw new InvalidOperationException("the map is not open yet");

    /// <summary>Comes to the map, as a won or a lost level lets the player do.</summary>
    public EpisodeScreen Open(EpisodeLevelData data = default)
    {
        StackManager.Instance.EpisodeData = data;
        return _screen = (EpisodeScreen)StackManager.Instance.SpawnUIScreen("EpisodeScreen")!;
    }

    /// <summary>Comes to the map and waits until the player may tap.</summary>
    public EpisodeScreen Arrive()
    {
        var screen = Open();
        Host.Run(3);
        return screen;
    }

    public void Tap(int level)
    {
        var place = Host.View.ToPixels(Scroll.ButtonOf(level)!.WorldPosition);
        Host.Tap(place.X, place.Y);
    }
}

file static class Children
{
    public static UiRect Named(this in ObjectList children, string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name)
                return (UiRect)child;
        }

        throw new InvalidOperationException($"there is no '{name}'");
    }

    public static T? OfKind<T>(this in ObjectList children)
        where T : class
    {
        foreach (var child in children)
        {
            if (child is T found)
                return found;
        }

        return null;
    }
}
