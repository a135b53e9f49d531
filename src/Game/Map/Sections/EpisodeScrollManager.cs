using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Decorations;
using Marrowbloom.Game.Map.EpisodeEnd;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>
/// The map that scrolls: its picture and, on it, the buttons of the few sections around the view. Made once and kept
/// with the map's window; lengths are units of the map, which is 640 wide.
/// </summary>
internal sealed class EpisodeScrollManager : UiRect
{
    // at most four sections are ready at a time
    private const int ReadySections = 4;

    private const float UprightHeight = 1136;

    // the shape at which an upright view is as wide as the map
    private const float BaseRatio = 1.775f;

    // from an upright tablet to a wide one the view keeps this height, so that a level's button keeps its size
    private const float SquareHeight = 854;

    private const float LongestScroll = 3000;

    private readonly UiScroll _scroll;
    private readonly UiRect _content;
    private readonly MapPicture _picture;
    private readonly UiRect _particles;
    private readonly VirtualEpisodeContent[] _sections;
    private readonly GatedButton? _chest;
    private readonly GatedButton? _next;

    /// <param name="parent">The window.</param>
    /// <param name="pressed">Hears the number of an unlocked level that was tapped.</param>
    /// <param name="eventMap">None for the main map.</param>
    public EpisodeScrollManager(GameObject parent, Action<int> pressed, IEventMap? eventMap = null)
        : base(parent)
    {
        Map = new EpisodeMap(Host.Assets, eventMap is null ? UserProfile.TotalLevels : LevelPlan.LastLevel, eventMap);
        _sections = new VirtualEpisodeContent[eventMap is null ? ReadySections : 1];
        _scroll = new UiScroll(this);
        _scroll.Fill();
        _content = new UiRect(_scroll, "EpisodeContainer") { Size = new(EpisodeMap.Width, Map.Height) };
        _picture = new MapPicture(_content, Map);
        if (eventMap is not null && Map.PlanOf(1).IsNight)
            Lanterns.Light(_picture, AddLayer("Lanterns"), Map.PlanOf(1));
        else
            _ = new Scrolling(_content, _picture);
        if (eventMap is null)
        {
            _ = new Lights(_content, _picture);
            _ = new SeasonAir(_content, _picture);
        }
        else
            _content.Add(new Scrolling_Event(this, Pollen.Strew(AddLayer("Pollen"), Map.Height)));
        // PERF: the bee is on the page of the garden and the marker on that of the buttons. Above the levels' numbers
        // either would cost further batches whenever it touches one.
        var air = AddLayer("Air");
        _picture.Add(new HoneyBee(this, _picture, air));
        LevelContainer = AddLayer("LevelContainer");
        CurrentLevelParticle = new LevelMarker(LevelContainer) { IsOn = false };
        for (var i = 0; i < _sections.Length; i++)
            _sections[i] = new VirtualEpisodeContent(LevelContainer, Map, pressed) { IsOn = false };
        if (eventMap is not null)
            _chest = AddChest(eventMap);
        else
            _next = AddNextArrow();
        _particles = AddLayer("EnvironmentParticle");
        _picture.IsScenery = air.IsScenery = _particles.IsScenery = true;
        _picture.Add(new MapLife(this, _picture, _particles));
        _scroll.Changed.Connect(this, _ => GetEpisodeInScrollRange());
    }

    public EpisodeMap Map { get; }

    /// <summary>The level at which the player's frame stands.</summary>
    public int Reached => Math.Max(1, Map.Event?.Reached ?? UserProfile.LastUnlokedLevel);

    /// <summary>What stands on levels hangs in here; places are those of <see cref="EpisodeMap"/>.</summary>
    public UiRect LevelContainer { get; }

    /// <summary>Marks the last unlocked level.</summary>
    public LevelMarker CurrentLevelParticle { get; }

    /// <summary>Plays what bursts and glitters above the levels.</summary>
    public EffectPlayer Effects => field ??= new EffectPlayer(_particles, MapEffects.All);

    /// <summary>The season at the view's foot.</summary>
    public Season Season => _picture.Season;

    /// <summary>The view shows another part of the map.</summary>
    public Signal Scrolled { get; } = new();

    /// <summary>How far the view's foot is above the map's foot.</summary>
    public float ScrollPosition
    {
        get => _scroll.Share * Way;
        private set
        {
            _scroll.Stop();
            _scroll.Share = Way > 0 ? value / Way : 0;
            GetEpisodeInScrollRange();
        }
    }

    /// <summary>The sections whose buttons are ready.</summary>
    public (int First, int Last) Ready { get; private set; }

    private float Way => MathF.Max(0, Map.Height - Size.Y);

    /// <summary>
    /// An upright window is as wide as the path needs, a wide one as all the ground. Between them the view grows in
    /// width alone, whichever way the picture is said to stand.
    /// </summary>
    public void Fit()
    {
        var position = ScrollPosition;
        var room = ((UiRect)Parent!).Size;
        var ratio = room.Y / room.X;
        var upright = UprightHeight / (MathF.Round(BaseRatio / ratio * 100) / 100);
        var height = MathF.Max(upright, MathF.Min(SquareHeight, EpisodeMap.GroundWidth * ratio));
        Scale = new(room.Y / MathF.Min(height, EpisodeMap.SectionHeight));
        Size = room / Scale;
        _content.Size = new(EpisodeMap.Width, MathF.Max(Map.Height, Size.Y));
        if (Ready.First == 0)
            MoveEpisodeToLevel1(Reached); // so that no other section is made first
        else
            ScrollPosition = Math.Clamp(position, 0, Way);
    }

    /// <summary>
    /// Adds the sections of the episodes that have come since the map was made. The view stays where it is.
    /// </summary>
    public void PrepareRuntimeEpisodes()
    {
        if (Map.Event is not null || Map.Levels == UserProfile.TotalLevels)
            return;
        var position = ScrollPosition;
        Map.Levels = UserProfile.TotalLevels;
        _content.Size = new(EpisodeMap.Width, Map.Height);
        ScrollPosition = position;
    }

    /// <summary>The button of a level; null while its section is far from the view.</summary>
    public LevelButton? ButtonOf(int level)
    {
        var section = EpisodeMap.SectionOf(level);
        return section >= Ready.First && section <= Ready.Last ? SlotOf(section).ButtonOf(level) : null;
    }

    /// <summary>Where a level is: 0 in view, 1 above, -1 below it.</summary>
    public int SideOf(int level)
    {
        var height = Map.PlaceOf(level).Y - ScrollPosition;
        return height < 0 ? -1 : height > Size.Y ? 1 : 0;
    }

    /// <summary>Brings a level into view at once.</summary>
    public void MoveEpisodeToLevel1(int level) =>
        ScrollPosition = Math.Clamp(Map.PlaceOf(level).Y - Rise, 0, Way);

    /// <summary>Scrolls a level to the middle of the view. Of a long way only the end is seen.</summary>
    public void BringThisLevelToCenter(int level, double seconds)
    {
        if (Way == 0)
            return;
        var goal = Math.Clamp(Map.PlaceOf(level).Y - Size.Y / 2, 0, Way);
        ScrollPosition = Math.Clamp(ScrollPosition, goal - LongestScroll, goal + LongestScroll);
        _scroll.ScrollTo(goal / Way, seconds).SetEase(Ease.InOutSine);
    }

    /// <summary>Shows all levels as the player's records tell, with the marker on the last unlocked one.</summary>
    public void SyncMapProgress()
    {
        for (var section = Ready.First; section <= Ready.Last; section++)
            SlotOf(section).InitVirtialEpisode();
        var last = Reached;
        CurrentLevelParticle.Position = Map.PlaceOf(last) + new Vector2(0, LevelMarker.Rise);
        // a won tournament keeps it on its last level; elsewhere who has won that one has none to come
        CurrentLevelParticle.IsOn = Map.Event is { IsOneWay: true }
            || (Map.Event is not { Reached: 0 } && UserProfile.GetLevelData(last, Map.Theme) is { LevelScore: < 1 });
        _chest?.IsOn = Map.Event!.Chest is not null;
    }

    /// <summary>Shows an event's levels as they were when the player had come so far.</summary>
    public void ShowSteps(int reached) => SlotOf(1).ShowEvent(Map.Event!, reached);

    private RoundButton AddNextArrow()
    {
        var arrow = new RoundButton(LevelContainer, "ui/round-plain", 104, OnNextbuttonPressed).Place(At.BottomLeft);
        _ = new UiImage(arrow.Face, "ui/arrow") { Size = new(72), Position = new(0, 4), Turn = 90 };
        return arrow;

        static void OnNextbuttonPressed() => StackManager.Instance.SpawnUIScreen<ComingSoon>();
    }

    private GatedButton AddChest(IEventMap map)
    {
        var chest = new GatedButton(LevelContainer, map.Chest ?? "", new(140), map.OnChestPressed) { BlockTime = 1 };
        chest.Anchor = At.BottomLeft;
        chest.Position = Map.PlaceOf(Map.SectionLevels + 1) + new Vector2(0, 36);
        _ = new Shine(chest, 250) { Alpha = 0.9f };
        return chest;
    }

    /// <summary>How high in the view a level is brought: as in an upright one, and never above the middle.</summary>
    private float Rise
    {
        get
        {
            var part = Map.Event switch { null => 5.5f, { IsOneWay: false } => 4, _ => 2 };
            return MathF.Min(Size.Y / 2, MathF.Truncate(Host.View.IsPortrait ? Size.Y : UprightHeight) / part);
        }
    }

    // above what is there already; places in it count from the map's foot
    private UiRect AddLayer(string name) =>
        new(_content, name) { Anchor = At.BottomLeft, Pivot = At.BottomLeft, Size = _content.Size };

    private void GetEpisodeInScrollRange()
    {
        var foot = ScrollPosition;
        var top = foot + Size.Y;
        _picture.Show(foot, Size.Y);
        _next?.Position = new(EpisodeMap.Width / 2, Map.Summit + 60);
        _next?.IsOn = top > Map.Summit;
        var ready = Map.ReadyAround(foot);
        if (ready != Ready)
        {
            Ready = ready;
            foreach (var section in _sections)
                section.IsOn = section.EpisodeNo >= ready.First && section.EpisodeNo <= ready.Last;
            for (var section = ready.First; section <= ready.Last; section++)
                SlotOf(section).ActivateEpisode(section);
        }

        foreach (var section in _sections)
            section.IsInView = section.Position.Y < top && section.Position.Y + EpisodeMap.SectionHeight > foot;
        Scrolled.Emit();
    }

    private VirtualEpisodeContent SlotOf(int section) => _sections[section % _sections.Length];
}
