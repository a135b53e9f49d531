using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Growing.Planning;

/// <summary>
/// Decides, before any game is played, what each level of a map may be made of: a few briefs, the best first. No
/// outline is offered twice within fifteen levels and no brief twice at all, so every level can be grown without its
/// neighbours.
/// </summary>
internal sealed partial class Schedule(Designs designs, IReadOnlyDictionary<int, LevelDocument> drawn, ulong seed)
{
    private const int BriefsALevel = 16;
    private const int OutlinesALevel = 4;
    private const int GrandCells = 60;
    private const string Element = "element";

    // levels after its first board on which a new thing leads again, and with how much company
    private static readonly (int After, int Company)[] Lessons = [(1, 0), (2, 0), (5, 1), (9, 1), (15, 2), (25, 2)];

    private static readonly int[] OutlineOfStep = [0, 0, 0, 0, 0, 1, 1, 2, 2, 3, 3, 0, 0, 1, 2, 3];

    private static readonly string[] Kinds = [Actor.Jelly, Element, Actor.Colours, "ingredients", "nuts", "birds"];

    // who leads the two levels after the first teleporters
    private static readonly string[] LeadsOfRooms = [Actor.Jelly, "ingredient"];

    private readonly Actor[] _cast = [.. designs.Cast.Where(actor => !LevelAims.IsLate(actor.From))];
    private readonly Dictionary<int, LevelDocument> _drawn = drawn
        .Where(level => !designs.Cast.Any(actor => LevelAims.IsLate(actor.From) && actor.From == level.Key))
        .ToDictionary();

    private readonly RandomStream _lot = new(seed);
    private readonly HashSet<string> _offered = [];
    private readonly HashSet<(Actor, Actor)> _met = [];
    private readonly Dictionary<Actor, int> _uses = [];
    private readonly Dictionary<Actor, int> _lastSeen = [];
    private readonly Dictionary<Outline, int> _lastOffered = [];
    private readonly List<string> _kinds = [];
    private readonly List<string> _deck = [];

    /// <summary>The main map's levels from the second section on, with their briefs.</summary>
    public List<(Aim Aim, List<Brief> Briefs)> Road()
    {
        var road = Enumerable.Range(1, LevelAims.Sections * LevelAims.SectionLevels).Skip(LevelAims.SectionLevels)
            .Select(LevelAims.Planned).Select(aim => (aim, Next(aim, aim.Number))).ToList();
        GiveFields(road);
        BringLatecomers(road.ToDictionary(level => level.aim.Number, level => level.Item2));
        return road.ConvertAll(level => (LevelAims.OfMap(level.aim.Number), level.Item2));
    }

    /// <summary>The briefs of a map's next level.</summary>
    /// <param name="aim">The level.</param>
    /// <param name="known">The level of the main map up to which the player has seen what there is.</param>
    /// <param name="only">Those who may appear, where not all may.</param>
    public List<Brief> Next(Aim aim, int known, string[]? only = null)
    {
        var isMap = aim.Event.Length == 0;
        if (isMap && designs.Themes.TryGetValue(LevelAims.SectionOf(aim.Number), out var theme))
            return OfTheme(theme, aim);
        var cast = _cast
            .Where(actor => actor.From <= known - (isMap ? 1 : 0) && only?.Contains(actor.Name) != false).ToList();
        var lesson = isMap ? LessonOf(aim.Number) : default;
        if (isMap)
            cast.RemoveAll(actor => IsResting(actor, aim.Number));
        var lead = lesson.Actor ?? Lead(cast, known);
        var usual = lesson.Actor is null ? CompanyOf(aim, known) : lesson.Company;
        var outlines = Outlines(aim);

        var briefs = new List<Brief>();
        for (var tries = 0; briefs.Count < BriefsALevel && tries < 10 * BriefsALevel; tries++)
        {
            // later briefs give up more and more of what was wished
            var step = Math.Max(briefs.Count, tries / 10);
            var first = step < 12 ? lead : designs[step % 2 == 0 ? Actor.Jelly : Actor.Colours];
            var count = step < 12 && usual == 0 && lesson.Actor is not null ? 0 : step < 2 || step == 5 ? usual
                : _lot.Next(usual < 2 ? 0 : 1, 3);
            var brief = new Brief(
                outlines[OutlineOfStep[step]], first,
                Company(first, cast, count, restedBy: step == 0 ? known : null));
            if (_offered.Add(brief.Likeness) || only is not null)
                briefs.Add(brief);
        }

        Note(briefs[0]);

        // a new thing's practice is never given up for a draft that holds sooner
        if (isMap && IsLessonOfRooms(aim))
            return [new(outlines[0], designs[LeadsOfRooms[aim.Number - designs[Actor.Teleporter].From - 1]], [])];
        return lesson is (not null, 0) ? briefs.FindAll(brief => brief.Lead == lead) : briefs;
    }

    private (Actor? Actor, int Company) LessonOf(int number) => Lessons.SelectMany(step => _cast
        .Where(actor => actor.From > LevelAims.SectionLevels && actor.From + step.After == number
            && designs.CanLead(actor))
        .Select(actor => ((Actor?)actor, step.Company))).FirstOrDefault();

    // thirty levels after its first board a thing rests for thirty
    private static bool IsResting(Actor actor, int number) =>
        actor.From > LevelAims.SectionLevels && number - actor.From is > 30 and <= 60;

    // teleporters lead no motif: they come with the outline
    private bool IsLessonOfRooms(Aim aim) =>
        aim.Number - designs[Actor.Teleporter].From is > 0 and <= LevelAims.LevelsAlone;

    private int CompanyOf(Aim aim, int known) => aim.Role switch
    {
        Role.Rest or Role.GiftRest => _lot.Next(2),
        Role.Easy or Role.Alone => 1,
        Role.Normal => known <= 100 ? 1 : _lot.Next(1, 3),
        _ => 2,
    };

    private Actor Lead(List<Actor> cast, int known)
    {
        var leaders = cast.FindAll(designs.CanLead);
        for (var deals = 0; ; deals++)
        {
            var kind = _deck.Find(kind => leaders.Exists(actor => actor.Kind == kind)
                && (deals > 2 || !_kinds.TakeLast(2).SequenceEqual([kind, kind])));
            if (kind is not null)
            {
                _deck.Remove(kind);
                return Rested(leaders.FindAll(actor => actor.Kind == kind), known);
            }

            int[] shares =
                known <= 150 ? [9, 9, 6, 4, 2, 0] : known <= 1000 ? [7, 13, 4, 3, 2, 1] : [6, 16, 3, 3, 1, 1];
            _deck.Clear();
            _deck.AddRange(Kinds.Zip(shares, Enumerable.Repeat).SelectMany(cards => cards));
            _lot.Shuffle(_deck);
        }
    }

    // only the first brief asks who has rested by its level: its neighbours' later briefs would all find the same
    private Actor[] Company(
        Actor lead, List<Actor> cast, int count, Actor[]? with = null, int? restedBy = null, bool isMeeting = false)
    {
        var company = (with ?? []).ToList();
        company.Remove(lead);
        while (company.Count < count)
        {
            var free = cast.FindAll(actor =>
                designs.CanJoin(actor, lead) && company.All(actor.Suits) && actor.Name != Actor.Powers
                && (actor.Goal is null || company.Append(lead).Count(one => one.Goal is not null) < Brief.MostGoals));
            if (isMeeting && company.Count == 0
                && free.FindAll(actor => !_met.Contains((lead, actor))) is [_, ..] strangers)
                free = strangers;
            if (free.Count == 0)
                break;

            // jelly goes with everything and lies below what else is there
            var jelly = free.Find(actor => actor.Name == Actor.Jelly);
            company.Add(jelly is not null && !isMeeting && _lot.Next(4) == 0 ? jelly
                : restedBy is { } level ? Rested(free, level) : _lot.Pick(free));
        }
        return [.. company];
    }

    // of a few drawn by lot the one that has not been seen for longest; who came late catches up
    private Actor Rested(List<Actor> actors, int known) => Enumerable.Range(0, 4).Select(_ => _lot.Pick(actors))
        .MinBy(actor => _lastSeen.GetValueOrDefault(actor, -100)
            + (known > 1000 ? _uses.GetValueOrDefault(actor) / 4 : 0))!;

    private List<Outline> Outlines(Aim aim)
    {
        var now = _kinds.Count;
        var hasRooms = aim.Event.Length == 0 && aim.Number > designs[Actor.Teleporter].From;
        var wish = aim.Role == Role.Rest ? Outline.Small
            : hasRooms && (IsLessonOfRooms(aim) || aim.Number % 23 == 0) ? Outline.Rooms
            : (aim.Number % 3) switch { 0 => Outline.Picture, 1 => Outline.Plain, _ => Outline.Holes };
        var outlines = new List<Outline>();
        while (outlines.Count < OutlinesALevel)
        {
            // rectangles and rooms are few
            var kind = outlines.Count == 0 || (wish == Outline.Small && outlines.Count == 1) ? wish
                : wish == Outline.Holes && outlines.Count == 1 ? wish : Outline.Picture;
            var free = designs.Outlines.Where(outline => outline.Kind == kind
                && now - _lastOffered.GetValueOrDefault(outline, -100) > RoadCheck.OutlineRests
                && (aim.Role != Role.Showpiece || outline.Cells.Count >= GrandCells || outlines.Count > 0)
                && !IsNearDrawn(outline, aim.Number)).ToList();
            if (free.Count == 0)
            {
                wish = wish == Outline.Picture ? Outline.Holes : Outline.Picture;
                continue;
            }
            outlines.Add(_lot.Pick(free));
            _lastOffered[outlines[^1]] = now;
        }
        return outlines;
    }

    private bool IsNearDrawn(Outline outline, int number) => _drawn.Any(level =>
        Math.Abs(level.Key - number) <= RoadCheck.OutlineRests
        && (outline.IsShapeOf(level.Value) || outline.Mirrored.IsShapeOf(level.Value)));

    private void Note(Brief brief)
    {
        foreach (var actor in brief.Actors)
        {
            _uses[actor] = _uses.GetValueOrDefault(actor) + 1;
            _lastSeen[actor] = _kinds.Count;
            _met.UnionWith(brief.Actors.Select(other => (actor, other)));
        }
        _kinds.Add(brief.Lead.Kind);
    }
}
