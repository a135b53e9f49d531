using System.Numerics;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Map.SidePanel;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Map;

/// <summary>What the areas add to the map. Its popups stand in <see cref="Popups.MapPopups"/>.</summary>
public sealed class MapPlaces : Singleton<MapPlaces>
{
    public static bool IsSpecialEventMap =>
        !UserProfile.IsMainMap && UserProfile.GetCurrentRunningSpecialTheme() == Constants.CurrentSpecialEvent;

    /// <summary>The map of the event that is being played, or none.</summary>
    public static IEventMap? EventMap => UserProfile.IsMainMap ? null
        : Instance.EventMaps.FirstOrDefault(map => map.Theme == UserProfile.GetCurrentRunningSpecialTheme());

    public Place<IEventMap> EventMaps { get; } = new();

    /// <summary>At the shoulder of the player's frame, in cells of 56 by 56.</summary>
    public Place<Addition> FrameMarks { get; } = new();

    /// <summary>Down the left edge: events and rankings, each an <see cref="EventButton"/>.</summary>
    public Place<Addition> LeftButtons { get; } = new();

    /// <summary>
    /// Down the right edge, also of the special event's map: offers and sales, each an <see cref="EventButton"/>.
    /// </summary>
    public Place<Addition> RightButtons { get; } = new();

    /// <summary>The tabs of the side panel, from the top.</summary>
    public Place<SideTab> SideTabs { get; } = new();

    /// <summary>Beside the coins, in cells of 88 by 88.</summary>
    public Place<Addition> TopButtons { get; } = new();

    /// <summary>In the lower left corner, in the cell of an <see cref="EventButton"/>.</summary>
    public Place<Addition> CornerButtons { get; } = new();

    /// <summary>Puts things on a section each time it comes near the view, and after <see cref="Redraw"/>.</summary>
    public Place<Action<MapSection>> Things { get; } = new();

    /// <summary>At an arrival, once the map is in view and before the player's frame travels. Input is shut.</summary>
    public Place<FlowStep<EpisodeScreen>> BeforeTravel { get; } = new();

    /// <summary>The stars of the level that was just won drop onto it, and the frame waits to travel.</summary>
    public Place<FlowStep<int>> WhileStarsLand { get; } = new();

    /// <summary>One of them, counted from 1, has landed at this place in the world.</summary>
    public Signal<(int Number, Vector2 Place)> StarLanded { get; } = new();

    /// <summary>The frame has come to the new level, which is lit. Input is still shut.</summary>
    public Place<FlowStep<int>> WhenReached { get; } = new();

    /// <summary>After the frame has travelled and before the popups are checked. Input is open, for a window.</summary>
    public Place<FlowStep<EpisodeScreen>> AfterTravel { get; } = new();

    internal Signal ThingsChanged { get; } = new();

    /// <summary>What stands on the levels has changed: all <see cref="Things"/> are made anew.</summary>
    public void Redraw() => ThingsChanged.Emit();
}
