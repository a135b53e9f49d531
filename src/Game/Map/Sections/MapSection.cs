using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>
/// What the areas put on a section near the view hangs in here, above its level buttons. It is emptied when the section
/// is left behind or drawn anew.
/// </summary>
public sealed class MapSection : UiRect
{
    private readonly EpisodeMap _map;
    private readonly List<(Vector2 Place, float Width)> _taken = [];

    internal MapSection(GameObject parent, EpisodeMap map)
        : base(parent) => _map = map;

    /// <summary>From 1.</summary>
    public int Number { get; private set; }

    public bool Has(int level) => level > 0 && EpisodeMap.SectionOf(level) == Number;

    /// <summary>A new point in the middle of a level's button, as the parent of what stands there.</summary>
    public UiRect On(int level) => new(this, $"Level {level}")
    {
        Position = _map.PlaceOf(level) - new Vector2(0, (Number - 1) * EpisodeMap.SectionHeight),
    };

    /// <summary>
    /// From a level's button to a spot where a round thing of this width hides no button, nor the player's pin, nor
    /// what has asked for a spot before.
    /// </summary>
    public Vector2 SpotBeside(int level, float width, bool marksLevel = false)
    {
        var spot = _map.SpotBeside(level, width, UserProfile.LastUnlokedLevel, marksLevel, _taken);
        _taken.Add((_map.PlaceOf(level) + spot, width));
        return spot;
    }

    internal void Draw(int number)
    {
        Number = number;
        DestroyChildren();
        _taken.Clear();
        if (number == 0 || !UserProfile.IsMainMap)
            return;
        foreach (var put in MapPlaces.Instance.Things)
            put(this);
    }
}
