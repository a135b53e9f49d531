using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>
/// The 30 level buttons of a section near the view. When the view has moved on, another section takes them over.
/// </summary>
internal sealed class VirtualEpisodeContent : UiRect
{
    private readonly EpisodeMap _map;
    private readonly MapSection _things;
    private readonly LevelButton[] _buttons;

    /// <param name="parent">What the buttons stand on.</param>
    /// <param name="map">Knows their places.</param>
    /// <param name="pressed">Hears the number of a level that was tapped.</param>
    public VirtualEpisodeContent(GameObject parent, EpisodeMap map, Action<int> pressed)
        : base(parent)
    {
        _map = map;
        _buttons = new LevelButton[map.SectionLevels];
        Anchor = At.BottomLeft;
        for (var i = 0; i < _buttons.Length; i++)
        {
            var place = i;
            _buttons[i] = new LevelButton(this, () => pressed(StartLevel + place));
        }

        _things = new MapSection(this, map);
        MapPlaces.Instance.ThingsChanged.Connect(this, () => _things.Draw(EpisodeNo));
    }

    /// <summary>The section that is shown; 0: none yet.</summary>
    public int EpisodeNo { get; private set; }

    public int StartLevel => (EpisodeNo - 1) * EpisodeMap.EpisodeTotalLevels + 1;

    /// <summary>Whether the view shows a part of it. One that doesn't is not drawn.</summary>
    public bool IsInView { get; set; }

    protected override bool IsSeen => IsInView;

    public LevelButton ButtonOf(int level) => _buttons[level - StartLevel];

    /// <summary>Shows this section from now on.</summary>
    public void ActivateEpisode(int episodeNo)
    {
        IsOn = true;
        if (episodeNo == EpisodeNo)
            return;
        EpisodeNo = episodeNo;
        Position = new(0, (episodeNo - 1) * EpisodeMap.SectionHeight);
        var places = _map.PlanOf(episodeNo).Places;
        for (var i = 0; i < _buttons.Length; i++)
            _buttons[i].Position = places[i].Place;
        InitVirtialEpisode();
    }

    /// <summary>Draws the buttons by the player's records.</summary>
    public void InitVirtialEpisode()
    {
        if (_map.Event is { } map)
        {
            ShowEvent(map, map.Reached);
            return;
        }

        var hard = LevelDifficultiesGetter.Instance.HardLevelDataFromList;
        var last = UserProfile.LastUnlokedLevel;
        for (var i = 0; i < _buttons.Length; i++)
        {
            var level = StartLevel + i;
            _buttons[i].Show(level, UserProfile.GetLevelData(level), hard.BinarySearch(level) >= 0, level == last);
        }

        _things.Draw(EpisodeNo);
    }

    /// <summary>Draws the buttons of an event for a player who has come so far.</summary>
    public void ShowEvent(IEventMap map, int reached)
    {
        for (var level = 1; level <= _buttons.Length; level++)
        {
            var isHard = LevelDifficultiesGetter.IsHard(level);
            var record = level <= reached ? UserProfile.GetLevelData(level, map.Theme) : null;
            if (map.IsOneWay)
                ButtonOf(level).ShowStep(level, reached, isHard);
            else
                ButtonOf(level).Show(level, record, isHard, level == reached);
        }
    }
}
