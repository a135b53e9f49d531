using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// Keeps the player's coins, powers and lives a second time. It never hears from the code that pays or takes:
/// <see cref="Trades"/> and <see cref="Winnings"/> enter what is due, and after every step each change in the game must
/// be one of those, and each that is owed must have come.
/// </summary>
internal sealed class Ledger
{
    // a tap on the inbox may fill all hearts
    private const int MostAtOnce = 5;

    private readonly Computer _computer;
    private readonly Diary _diary;
    private readonly List<Due> _open = [];
    private readonly HashSet<string> _given = [];

    // what the game has heard of the other device: its goods come only in a step in which this changes
    private string _heard = "";
    private bool _hasNews;

    // the first page is on the disk, the last is now; a kill may go back to any of them
    private readonly List<Page> _pages = [];

    public Ledger(Computer computer, Diary diary)
    {
        (_computer, _diary) = (computer, diary);
        computer.Started += Reopen;
        computer.Saved += () =>
        {
            _pages.RemoveRange(0, _pages.Count - 1);
            _open.ForEach(static due => due.IsSafe = true);
        };
    }

    /// <summary>None: the player has no other device.</summary>
    public SharedPurse? Shared { get; init; }

    /// <summary>Which of them this is.</summary>
    public int Device { get; init; }

    /// <summary>
    /// Who has the computer: its first player is "", everybody else is known by their account.
    /// </summary>
    public string Player { get; set; } = "";

    /// <summary>The disk has lost the purse: the next start finds none, and the cloud's comes back.</summary>
    public bool IsPurseLost { get; set; }

    public event Action<Due>? Entering;

    public event Action<Due>? Booked;

    public IEnumerable<Due> Owed =>
        _open.Where(due => due.Lasts && IsHere(due) && due.IsOwed() && Shared?.IsGiven(due) != true);

    /// <summary>What the books say that the player holds.</summary>
    public Purse Purse => _pages[^1].Purse;

    /// <summary>What this device has put into it: one of these.</summary>
    public IEnumerable<Purse> Own => _pages[^1].Own;

    private DateTime Now => _computer.Now;

    /// <summary>What comes only once is entered only once, so that a second payment finds nothing due.</summary>
    public void Enter(Due due)
    {
        // a result that was lost with the game is decided anew, and a service may count a late score after all
        if (due is { Once: not null, Lasts: true })
        {
            _open.RemoveAll(other => other.Key == due.Key && !other.IsOwed());
            if (_open.Find(other => other.Key == due.Key) is { } former && due.MayChange)
                former.Choices = due.Choices;
        }
        if (due.Once is not null && (_given.Contains(due.Key) || _open.Exists(other => other.Key == due.Key)))
            return;
        due.Player ??= Player;
        Entering?.Invoke(due);
        _open.Add(due);
        if (due.Lasts)
            _diary.Remark($"due: {due}");
    }

    /// <summary>Holds the game against the books, after a step.</summary>
    public void Balance()
    {
        var (purse, hearts) = (Purse.Held(), Hearts.Held(Now));
        (_hasNews, _heard) = (UserProfile.File.SharedByOthers != _heard, UserProfile.File.SharedByOthers);
        var page = Age(_pages[^1]);
        var isSame = purse == page.Purse && page.Hearts.Agrees(hearts, Now) && page.Hearts.Grown(Now).Least == 0;
        if (isSame && !_hasNews && _open.Count == 0)
            return;

        var owed = _open.FindAll(due => IsOver(due) && due.IsOwed());
        // what both devices have spent is forgiven, which shows on neither
        if (!isSame || (_hasNews && Shared is not null) || owed.Count > 0)
            Turn(Account(page, owed, purse, hearts) ?? throw Mismatch(page, owed, purse, hearts));
        _open.RemoveAll(IsOver);

        static bool IsOver(Due due) => !due.Lasts && due.IsOver();
    }

    private bool IsHere(Due due) => !due.Lasts || due.Player == Player;

    // endless lives that have run out are on the disk until the next save: a clock that is set back makes them count
    private Page Age(Page page)
    {
        var now = page with { Hearts = page.Hearts.At(Now) };
        if (now.Hearts.EndlessUntil == page.Hearts.EndlessUntil)
            return _pages[^1] = now;
        _pages.Add(now with { Paid = [] });
        return _pages[^1];
    }

    private Page? Account(Page page, List<Due> owed, Purse purse, Hearts hearts)
    {
        // of those that give the same, what no device has had yet comes first, then what must come before what may, and
        // what lasts before what is soon over
        var open = _open.Except(owed).Where(IsHere).Reverse().OrderBy(due => Shared?.IsGiven(due) == true)
            .ThenByDescending(due => due.IsOwed()).ThenByDescending(due => due.Lasts).ToList();
        if (Shared is null || !_hasNews)
        {
            return Explain(page, owed, open, purse, hearts)
                ?? (HaveBothSpent(owed, purse) ? Explain(page, owed, [], purse, hearts, hasNews: true) : null);
        }

        // what comes from the other device may look like something that may come on this one: then both is remembered
        var (theirs, ours) =
            (Explain(page, owed, [], purse, hearts, hasNews: true), Explain(page, owed, open, purse, hearts));
        if (theirs is not { } news || ours is not { } own)
            return theirs ?? ours ?? Explain(page, owed, open, purse, hearts, hasNews: true);
        foreach (var (due, _) in own.Paid.Where(paid => !owed.Contains(paid.Due)))
            due.IsOwed = static () => false;
        return news with { Others = [.. news.Others.Concat(own.Others).Distinct()] };
    }

    // where each device has used up the last of something, the purse that stops at nothing shows one use only
    private bool HaveBothSpent(List<Due> owed, Purse purse) => Shared is not null && owed.Count > 0
        && owed.TrueForAll(due => due.Choices is [var goods] && goods.Purse.TakesWhatIsGone(purse));

    // The fewest lives grown and dues that lead from the page to what the game holds. Of as many, a life is rather one
    // that is owed than one that has grown, and rather that than one that may come.
    private Page? Explain(
        Page page, List<Due> owed, List<Due> open, Purse purse, Hearts hearts, bool hasNews = false)
    {
        var (least, most) = page.Hearts.Grown(Now);
        var found = Enumerable.Range(least, Math.Max(0, most - least) + MostAtOnce + 1)
            .Select(reasons => (
                from grown in Enumerable.Range(least, Math.Max(0, most - least) + 1)
                where reasons - grown is >= 0 and <= MostAtOnce
                from chosen in Selections(open, reasons - grown)
                from next in Book(page with { Hearts = page.Hearts.Grow(grown, Now), Paid = [] }, [.. owed, .. chosen])
                where next.Hearts.Agrees(hearts, Now)
                let news = hasNews ? Shared!.Explain(Device, next.Own, purse) : next.Others
                where hasNews ? news.Length > 0 : next.Purse == purse
                orderby chosen.Count(due => due.IsOwed()) descending, grown descending
                select next with { Purse = purse, Others = news }).ToList())
            .FirstOrDefault(static alike => alike.Count > 0);
        return found is null
            ? null
            : found[0] with { Hearts = found.Select(static next => next.Hearts).Aggregate(Hearts.Either) };
    }

    private static IEnumerable<Due[]> Selections(List<Due> dues, int count) => count == 0
        ? [[]]
        : dues.SelectMany((due, i) => Selections(dues[(i + 1)..], count - 1).Select(rest => (Due[])[due, .. rest]));

    private IEnumerable<Page> Book(Page page, Due[] dues) => dues is [var due, .. var rest]
        ? due.Choices.SelectMany(goods =>
            Book(
                page with
                {
                    Purse = page.Purse + goods.Purse,
                    Hearts = page.Hearts.With(goods, Now),
                    Paid = [.. page.Paid, (due, goods)],
                },
                rest))
        : [page];

    private void Turn(Page page)
    {
        _pages.Add(page);
        Shared?.Note(Device, page.Own);
        foreach (var (due, goods) in page.Paid)
        {
            _diary.Count($"booked: {due.What}", $"{goods}; now {page}");
            _open.Remove(due);
            foreach (var other in _open.Where(other => other.Choices.Contains(goods)))
                other.StandInFor(due);
            if (due.Once is not null)
                _given.Add(due.Key);
            Shared?.Give(Device, due, _computer.TrueTime, Gateway.IsOpen);
            due.Paid?.Invoke();
            Booked?.Invoke(due);
        }
    }

    private BrokenRule Mismatch(Page page, List<Due> owed, Purse purse, Hearts hearts)
    {
        if (owed.Count > 0 && Account(page, [], purse, hearts) is not null)
            return new("books", $"{string.Join(" and ", owed)} did not come");
        var change = purse == page.Purse ? $"from {page.Hearts} to {hearts}" : $"{purse - page.Purse}, {hearts}";
        return new("books", $"{change} without a reason; due: {string.Join(", ", _open)}");
    }

    /// <summary>
    /// A game starts with what some page held. Purse and lives lie in two files and may be of two pages, but no booking
    /// may be cut in half.
    /// </summary>
    private void Reopen()
    {
        var (purse, hearts) = (Purse.Held(), Hearts.Held(Now));
        _heard = UserProfile.File.SharedByOthers;
        if (_pages.Count == 0)
            _pages.Add(new(purse, hearts, []) { Others = [Shared?.First(Device) ?? default] });
        if (IsPurseLost)
        {
            // with it the marks of what was given since the last save: it may come again
            foreach (var (due, _) in _pages.SelectMany(page => page.Paid).ToList())
            {
                Undo(due, isCertain: false);
                Shared!.Forgive(due);
            }

            var lost = Shared!.Lost(Device, purse);
            for (var i = 0; i < _pages.Count; i++)
                _pages[i] = _pages[i] with { Purse = purse, Others = lost, Paid = [] };
            IsPurseLost = false;
        }

        var newestFirst = Enumerable.Range(0, _pages.Count).Reverse();
        var fits = (
            from one in newestFirst
            where _pages[one].Purse == purse
            from other in newestFirst
            let then = _pages[other].Hearts.At(Now)
            let range = then.Grown(Now)
            from grown in Enumerable.Range(range.Least, Math.Max(0, range.Most - range.Least) + 1)
            where then.Grow(grown, Now).Agrees(hearts, Now) && !CutsABooking(one, other)
            select (OfPurse: one, OfHearts: other, Hearts: then.Grow(grown, Now))).ToList();
        if (fits.Count == 0)
        {
            throw new BrokenRule(
                "books", $"the game began with {purse}, {hearts}, but had ended with {string.Join(" or ", _pages)}");
        }

        _open.RemoveAll(due => !due.Lasts);
        foreach (var (index, page) in _pages.Index())
        {
            foreach (var (due, goods) in page.Paid)
            {
                // where bookings have cancelled each other out, it can't be seen whether they were saved
                var against = fits.Count(fit => index > (goods.Purse == default ? fit.OfHearts : fit.OfPurse));
                if (against > 0)
                    Undo(due, isCertain: against == fits.Count);
            }
        }
        foreach (var due in _open.Where(due => !due.IsSafe))
            due.IsOwed = static () => false;

        // the lives that grew meanwhile are not on the disk yet, and with the clock set back they don't grow again
        var stored = fits.Select(fit => _pages[fit.OfHearts].Hearts).Distinct().ToList();
        Purse[] others = [.. fits.SelectMany(fit => _pages[fit.OfPurse].Others).Distinct()];
        _pages.Clear();
        _pages.AddRange(stored.Select(old => new Page(purse, old, []) { Others = others }));
        _pages.Add(new(purse, fits.Select(fit => fit.Hearts).Aggregate(Hearts.Either), []) { Others = others });
        Shared?.Note(Device, _pages[^1].Own);
    }

    private bool CutsABooking(int one, int other) => _pages[(Math.Min(one, other) + 1)..(Math.Max(one, other) + 1)]
        .Exists(page => page.Paid.Any(paid => paid.Goods.TouchesLives && paid.Goods.Purse != default));

    private void Undo(Due due, bool isCertain)
    {
        if (isCertain)
            _diary.Count("bookings lost with the game", due.What);
        due.IsSafe &= isCertain;
        _given.Remove(due.Key);
        Shared?.TakeBack(Device, due);
        if (due.Lasts)
            _open.Add(due);
    }

    /// <summary>What the player held after a step, and what that step paid.</summary>
    private readonly record struct Page(Purse Purse, Hearts Hearts, (Due Due, Goods Goods)[] Paid)
    {
        /// <summary>What of the purse has come from the other device: one of these.</summary>
        public Purse[] Others { get; init; } = [default];

        public IEnumerable<Purse> Own
        {
            get
            {
                var purse = Purse;
                return Others.Select(others => purse - others);
            }
        }

        public override string ToString() => $"{Purse}, {Hearts}";
    }
}
