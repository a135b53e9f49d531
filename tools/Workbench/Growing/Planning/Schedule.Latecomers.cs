using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Growing.Planning;

/// <summary>
/// What joins the road late gets its levels when all else is planned: it keeps their outlines, and no other level
/// changes.
/// </summary>
internal sealed partial class Schedule
{
    private const int FirstReturn = 50;
    private const int FirstGap = 14;
    private const int GapsGrowBy = 2;

    private readonly HashSet<int> _lent = [];

    private void BringLatecomers(Dictionary<int, List<Brief>> road)
    {
        foreach (var actor in designs.Cast.Where(actor => LevelAims.IsLate(actor.From)).OrderBy(actor => actor.From))
        {
            _lent.Add(actor.From);
            foreach (var (after, company) in Lessons)
            {
                if (company == 0)
                    Lend(actor.From + after, brief => [brief with { Lead = actor, Company = [], Idea = null }]);
                else
                    Lend(Free(actor.From + after), brief => LedBy(actor, brief, company));
            }

            // at first often, then now and then
            var (next, gap) = (actor.From + FirstReturn, FirstGap);
            for (; Free(next) <= road.Keys.Max(); next += gap, gap += GapsGrowBy)
                Lend(Free(next), brief => [.. JoinedBy(actor, brief), .. LedBy(actor, brief, 2)]);
        }

        void Lend(int number, Func<Brief, IEnumerable<Brief>> change)
        {
            _lent.Add(number);
            var briefs = road[number].ConvertAll(brief => change(brief).ToList());
            road[number].Clear();

            // what was wished first is tried first on each outline
            road[number].AddRange(from step in Enumerable.Range(0, briefs.Max(wishes => wishes.Count))
                                  from wishes in briefs
                                  where step < wishes.Count && _offered.Add(wishes[step].Likeness)
                                  select wishes[step]);
        }

        int Free(int number)
        {
            while (road.TryGetValue(number, out var briefs) && (briefs[0].Idea is not null || _drawn.ContainsKey(number)
                || _lent.Contains(number) || LevelAims.IsMeeting(number) || LevelAims.OfMap(number).Role == Role.Alone))
            {
                number++;
            }
            return number;
        }
    }

    private IEnumerable<Brief> JoinedBy(Actor actor, Brief brief)
    {
        Actor[] company = [.. brief.Company.Where(actor.Suits), actor];
        if (designs.CanJoin(actor, brief.Lead)
            && company.Append(brief.Lead).Count(one => one.Goal is not null) <= Brief.MostGoals)
        {
            yield return brief with { Company = company };
        }
    }

    // with fewer and fewer of those who were planned there
    private IEnumerable<Brief> LedBy(Actor actor, Brief brief, int most)
    {
        var friends = new List<Actor>();
        foreach (var other in brief.Actors.Where(other => designs.CanJoin(other, actor)))
        {
            if (friends.Count < most && friends.All(other.Suits))
                friends.Add(other);
        }

        for (var count = friends.Count; count >= 0; count--)
            yield return brief with { Lead = actor, Company = [.. friends.Take(count)] };
    }
}
