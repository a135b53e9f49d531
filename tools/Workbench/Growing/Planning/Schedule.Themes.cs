using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Growing.Planning;

/// <summary>
/// The sections with a face of their own. Five levels show the pictures of their theme; its two elements and its family
/// of outlines come back on most of the others, but never on three levels running.
/// </summary>
internal sealed partial class Schedule
{
    private const int RoomsApart = 23;

    // a field of which few are left is kept for those who need one
    private const int FieldsKept = 5;
    private const int OutlinesOfPractice = 4;
    private const int GrandestCells = Outline.Most * Outline.Most;

    // how many keep a lead company, from the level on: at least, usually, at most
    private static readonly (int From, int[] Company)[] Richness =
        [(0, [1, 1, 2]), (600, [1, 2, 2]), (1200, [2, 2, 3]), (1900, [2, 3, 3])];

    private readonly Dictionary<int, int[]> _steps = [];
    private readonly Dictionary<Outline, int> _lastUsed = [];
    private readonly List<Actor[]> _boards = [];

    private HashSet<string> OutlinesOfFamilies => field ??= [.. designs.Themes.Values.SelectMany(theme => theme.Also)];

    // who stands on a theme's pictures meets on that outline nowhere else, or the picture would have a twin
    private HashSet<string> LikenessOfPictures => field ??= [.. designs.Themes.Values
        .SelectMany(theme => theme.Pictures.Select(picture => Brief.Of(theme, picture, designs).Likeness))];

    private List<Brief> OfTheme(Theme theme, Aim aim)
    {
        _lot.Seed((seed << 32) + 2 * (ulong)aim.Number);
        var number = aim.Number;
        var fresh = _cast.Where(actor => actor.From < number && !IsCrowded(actor, theme, number)
            && (theme.IsLedBy(actor) || !IsResting(actor, number))).ToList();
        var (lesson, count) = LessonOf(number);
        if (lesson is null)
            count = CompanyOn(aim);
        var step = Array.IndexOf(StepsOf(theme), number);

        var briefs = new List<Brief>();
        if (lesson is not null && count == 0)
        {
            foreach (var outline in OutlinesOf(theme, aim, step, OutlinesOfPractice))
                Offer(briefs, 1, () => new(outline, lesson, []));
        }
        else
        {
            var (first, with) = step >= 0 ? (designs[theme.Lead], []) : Leads(theme, lesson, fresh, aim, count);
            var outlines = OutlinesOf(theme, aim, step, 2);
            if (step >= 0)
                OfferStep(briefs, theme, outlines[0]);
            if (LevelAims.IsMeeting(number))
                OfferMeetings(briefs, outlines, first, fresh, number);

            // later briefs give up more and more of what was wished
            Offer(briefs, 1, () => new(outlines[0], first, Company(first, fresh, count, with, restedBy: number)));
            Offer(briefs, 3, () => new(outlines[0], first, Company(first, fresh, count, with)));
            Offer(briefs, 4, () => new(outlines[0], first, Company(first, fresh, Math.Max(1, count - 1), with)));
            foreach (var outline in outlines)
            {
                foreach (var lead in (Actor[])[designs[Actor.Jelly], designs[Actor.Colours]])
                    Offer(briefs, 2, () => new(outline, lead, Company(lead, fresh, _lot.Next(0, 3))));
            }
        }

        Note(briefs[0]);
        _boards.Add([.. briefs[0].Actors]);
        return briefs;
    }

    // no brief is offered to two levels
    private void Offer(List<Brief> briefs, int wanted, Func<Brief> wish)
    {
        for (var tries = 10 * wanted; tries > 0 && wanted > 0; tries--)
        {
            var brief = wish();
            if ((brief.Idea is null && LikenessOfPictures.Contains(brief.Likeness)) || !_offered.Add(brief.Likeness))
                continue;
            briefs.Add(brief);
            wanted--;
        }
    }

    // Where few fields are smaller than the showpiece, the lot may have fallen on another section's thing. A field that
    // has rested takes its place only when all is planned, so that no other level changes.
    private void GiveFields(List<(Aim Aim, List<Brief> Briefs)> road)
    {
        foreach (var (place, (aim, briefs)) in road.Index())
        {
            while (briefs.Find(brief => IsStrange(brief.Outline, aim.Number))?.Outline is { } strange)
            {
                var near = road.Skip(place - RoadCheck.OutlineRests).Take(2 * RoadCheck.OutlineRests + 1)
                    .SelectMany(level => level.Briefs).Select(brief => brief.Outline).ToHashSet();
                var free = designs.Outlines.Where(outline => outline.Cells.Count < GrandestCells
                    && !OutlinesOfFamilies.Contains(outline.Name)
                    && !near.Contains(outline) && !IsNearDrawn(outline, aim.Number)).ToList();
                var fields = free.FindAll(outline => outline.Kind is Outline.Plain or Outline.Holes);
                if (fields.Count == 0)
                    fields = free.FindAll(outline => outline.Kind == Outline.Small);
                var field = fields[aim.Number % fields.Count];
                for (var i = 0; i < briefs.Count; i++)
                    briefs[i] = briefs[i].Outline == strange ? briefs[i] with { Outline = field } : briefs[i];
                briefs.RemoveAll(brief => brief.Outline == field && !_offered.Add(brief.Likeness));
            }
        }
    }

    private bool IsStrange(Outline outline, int number) =>
        designs.Themes.TryGetValue(LevelAims.SectionOf(number), out var theme)
        && !theme.Pictures.Contains(outline) && !theme.Also.Contains(outline.Name)
        && (outline.Kind == Outline.Picture || OutlinesOfFamilies.Contains(outline.Name));

    // what is drawn needs nobody else, but jelly may glow below it
    private void OfferStep(List<Brief> briefs, Theme theme, Outline picture)
    {
        var (lead, jelly) = (designs[theme.Lead], designs[Actor.Jelly]);
        var brief = Brief.Of(theme, picture, designs);
        var others = brief.Company;
        Offer(briefs, 1, () => brief);
        if (others.Append(lead).All(jelly.Suits) && others.Length + 1 < Brief.MostGoals)
            Offer(briefs, 1, () => new(picture, lead, [.. others, jelly]) { Idea = theme.Idea });
    }

    // the one level in forty where strangers meet asks for little else
    private void OfferMeetings(List<Brief> briefs, List<Outline> outlines, Actor first, List<Actor> fresh, int number)
    {
        var leaders = fresh.FindAll(designs.CanLead);
        Offer(briefs, 1, () => new(
            outlines[0], first, Company(first, fresh, _lot.Next(1, 4), restedBy: number, isMeeting: true)));
        Offer(briefs, BriefsALevel, () =>
        {
            var lead = _lot.Pick(leaders);
            return new(_lot.Pick(outlines), lead, Company(lead, fresh, _lot.Next(1, 4), isMeeting: true));
        });
    }

    // who leads, and who of the theme's two is to be with him
    private (Actor First, Actor[] With) Leads(Theme theme, Actor? lesson, List<Actor> fresh, Aim aim, int count)
    {
        var (lead, partner) = (designs[theme.Lead], designs[theme.Partner]);
        var faces = new[] { lead, lead, partner }.Where(one => fresh.Contains(one) && designs.CanLead(one)).ToList();
        var first = lesson ?? (faces.Count > 0 && _lot.Next(3) > 0 ? _lot.Pick(faces) : Lead(fresh, aim.Number));
        return (first, [.. new[] { partner, lead }.Where(one => fresh.Contains(one) && designs.CanJoin(one, first)
            && !LevelAims.IsMeeting(aim.Number) && _lot.Next(3) > 0).Take(count > 0 ? 1 : 0)]);
    }

    private int CompanyOn(Aim aim)
    {
        var counts = Richness.Last(row => row.From <= aim.Number).Company;
        return aim.Role switch
        {
            Role.Rest or Role.GiftRest or Role.Easy or Role.Alone => counts[0] - _lot.Next(2),
            Role.Normal => _lot.Pick(counts),
            _ => counts[^1],
        };
    }

    // Where the idea grows: four levels well apart, when both elements are known, and the showpiece.
    private int[] StepsOf(Theme theme)
    {
        if (_steps.TryGetValue(theme.Section, out var steps))
            return steps;
        var last = theme.Section * LevelAims.SectionLevels;
        var first = Math.Max(last - LevelAims.SectionLevels,
            Math.Max(designs[theme.Lead].From, designs[theme.Partner].From) + LevelAims.LevelsAlone) + 1;
        var open = Enumerable.Range(first, last - first).Where(number => !LevelAims.IsMeeting(number)
            && !_drawn.ContainsKey(number) && LessonOf(number).Actor is null
            && LevelAims.Planned(number).Role is Role.Easy or Role.Normal or Role.Tight).ToList();
        if (open.Count < Theme.Steps - 1)
            throw new UsageException($"section {theme.Section} has no room for its idea");
        return _steps[theme.Section] =
            [.. Enumerable.Range(0, Theme.Steps - 1).Select(i => open[(2 * i + 1) * open.Count / 8]), last];
    }

    // the two of a theme leave room for the steps ahead
    private bool IsCrowded(Actor actor, Theme theme, int number)
    {
        bool IsOn(int back) => _boards.Count >= back && _boards[^back].Contains(actor);
        bool IsAhead(int ahead) => theme.IsLedBy(actor) && StepsOf(theme).Contains(number + ahead);
        return (IsOn(1) && IsOn(2)) || (IsOn(1) && IsAhead(1)) || (IsAhead(1) && IsAhead(2));
    }

    // The first is the level's own; the others are for drafts that don't hold. None is as large as the showpiece.
    private List<Outline> OutlinesOf(Theme theme, Aim aim, int step, int count)
    {
        // so that a change to one section leaves the outlines of the others as they were
        _lot.Seed((seed << 32) + 2 * (ulong)aim.Number + 1);

        var number = aim.Number;
        bool IsRested(Outline outline) => number - _lastUsed.GetValueOrDefault(outline, -100) > RoadCheck.OutlineRests
            && outline.Cells.Count < theme.Pictures[^1].Cells.Count && !IsNearDrawn(outline, number);
        List<Outline> Free(params string[] kinds) => designs.Outlines.Where(outline => kinds.Contains(outline.Kind)
            && !OutlinesOfFamilies.Contains(outline.Name) && IsRested(outline)).ToList();

        var family = theme.Pictures.SkipLast(1)
            .Where((_, i) => Math.Abs(StepsOf(theme)[i] - number) > RoadCheck.OutlineRests)
            .Concat(designs.Outlines.Where(outline => theme.Also.Contains(outline.Name))).Where(IsRested).ToList();
        var fields = Free(Outline.Plain, Outline.Holes);

        // whose they are doesn't matter here: GiveFields sees to that
        if (fields.Count < 2)
            fields = [.. designs.Outlines.Where(IsRested)];

        var isPractice = count == OutlinesOfPractice;
        var wished = step >= 0 ? [theme.Pictures[step]]
            : aim.Role == Role.Rest ? Free(Outline.Small)
            : number % RoomsApart == 0 && !isPractice ? Free(Outline.Rooms)
            : _lot.Next(5) > 0 ? family : [];
        var outlines = new List<Outline> { _lot.Pick(wished.Count > 0 ? wished : fields) };
        var kept = isPractice ? 0 : FieldsKept;
        if (isPractice)
            fields.AddRange(family);
        fields.RemoveAll(outlines.Contains);
        for (; outlines.Count < count && aim.Role != Role.Showpiece && fields.Count > kept; fields.Remove(outlines[^1]))
            outlines.Add(_lot.Pick(fields));
        outlines.ForEach(outline => _lastUsed[outline] = number);
        return outlines;
    }
}
