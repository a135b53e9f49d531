using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Growing.Painting;
using Marrowbloom.Workbench.Growing.Planning;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Growing;

/// <summary>
/// Grows one level: paints drafts of its briefs and has them played, a few games first and more as long as a draft
/// holds, until one passes the judgement.
/// </summary>
/// <param name="designs">What there is.</param>
/// <param name="aim">How the level should play.</param>
/// <param name="known">How far on the main map its player has come.</param>
/// <param name="seed">Decides which drafts are painted.</param>
internal sealed class Grower(Designs designs, Aim aim, int known, ulong seed)
{
    private const int DraftsABrief = 7;
    private const int PaintingsADraft = 40;
    private const int Blink = 3;
    private const int Glance = 12;
    private const int Look = 50;
    private const int Study = 80;
    private const int WishedMoves = 25;
    private const int FarMiss = 12;
    private const int MostGain = 24;
    private const int WishedCounting = 40;

    // of a hundred games; where more get stuck, no gentler form and no bought moves can help
    private const int LeastWithoutLimit = 85;

    private static readonly string[] Helps = ["bomb", "row-rocket", "column-rocket"];

    private readonly RandomStream _lot = new(seed);
    private double _weight = 0.5;

    /// <summary>Why drafts were put aside.</summary>
    public List<string> Refusals { get; } = [];

    /// <summary>Drafts that the game could not play to their end, with the reason.</summary>
    public List<string> Breakdowns { get; } = [];

    /// <summary>Where the level must bring two strangers together: the elements that have met before it.</summary>
    public HashSet<(string, string)>? Met { get; init; }

    /// <summary>Kinds of goal that the level can't have, since two others beside it have them.</summary>
    public HashSet<string> Worn { get; init; } = [];

    private int ShortestGame => aim.IsGentle ? 14 : 19;

    // most levels have 20 to 30 moves; one that is hard to come by may have more
    private int LongestGame => Math.Min(Tuning.MostMoves, 31 + Refusals.Count / 12);

    public (DrawnLevel Level, Verdict Verdict)? Grow(IReadOnlyList<Brief> briefs)
    {
        briefs = [.. briefs.Select(brief => brief.Without(Worn, designs))];

        // a picture that nobody can follow gets a calmer ground before any other board may take its place
        var pictures = briefs.Where(brief => brief.Idea is not null).ToList();
        List<Brief> all = [.. pictures, .. pictures.Select(brief => brief.Calmer).OfType<Brief>(),
            .. briefs.Where(brief => brief.Idea is null)];

        // the lead that the road asks for gets a second round before another may take its place
        var wished = all.FindAll(brief => brief.Lead == briefs[0].Lead);
        foreach (var brief in (Brief[])[.. wished, .. wished, .. all, .. all, .. all])
        {
            _weight = aim.IsGentle ? 0.3 : 0.45;

            // a picture of a theme is worth many, since any other draft hides it
            var rounds = brief.Idea is not null ? 8 : brief == briefs[0] ? 2 : 1;
            for (var tries = 0; tries < rounds * DraftsABrief; tries++)
            {
                var draft = Enumerable.Range(0, PaintingsADraft)
                    .Select(_ => Painter.Paint(designs, brief, aim, Colours(), _weight, _lot))
                    .FirstOrDefault(painted => painted is not null);
                if (draft is null)
                {
                    Refusals.Add($"no motif fits ({brief.Lead})");
                    break;
                }
                if (Try(draft) is { } grown)
                    return grown;
            }
        }
        return null;
    }

    /// <summary>
    /// A level that was grown before, tuned anew. Nothing where no number of moves lets it pass, or where the road is
    /// planned otherwise now and its outline may be a neighbour's.
    /// </summary>
    public (DrawnLevel Level, Verdict Verdict)? Retune(DrawnLevel old, IReadOnlyList<Brief> briefs)
    {
        if (!LevelReader.TryRead(old.ToXml().ToString(), out var level, out _) || LevelCheck.Faults(level).Any()
            || LacksMeeting(level) || IsWorn(level)
            || !briefs.Any(brief => brief.Outline.IsShapeOf(level) || brief.Outline.Mirrored.IsShapeOf(level)))
        {
            return null;
        }

        return Judge(old, Tuning.Unlimited(aim, level, Glance), Tuning.MostMoves);
    }

    private bool LacksMeeting(LevelDocument level) => Met is not null && RoadCheck.Pairs(level).All(Met.Contains);

    private bool IsWorn(LevelDocument level) => Worn.Overlaps(RoadCheck.GoalsOf(level));

    private int Colours() => (known, aim.Role) switch
    {
        ( <= 150, Role.Rest or Role.GiftRest) => 3,
        ( <= 150, _) => 4,
        (_, Role.Hard) => 5,
        ( > 1000, Role.Normal or Role.Tight) => _weight > 0.6 ? 5 : 4,
        _ => 4,
    };

    private (DrawnLevel, Verdict)? Try(Draft draft)
    {
        try
        {
            return Size(ref draft) is { } glance ? Judge(Sketch(draft), glance, LongestGame) : null;
        }
        catch (LevelRefusedException refused)
        {
            Refusals.Add($"unreadable: {refused.Message}");
        }
        catch (Exception fault) when (fault is not UsageException)
        {
            Breakdowns.Add($"{fault}\n{Sketch(draft).Text}");
        }
        return null;
    }

    private DrawnLevel Sketch(Draft draft) => draft.Sketch(aim.Number);

    // Changes the counts until a usual game is about as long as wished; nothing where no count can do that.
    private Trial? Size(ref Draft draft)
    {
        var share = Math.Min(0.9, (aim.Least + aim.Most) / 200.0);
        var wished = WishedMoves + _lot.Next(-4, 5) - (aim.IsGentle ? 5 : 0);
        var mayOrder = _lot.Next(4) == 0 || aim.IsGentle || Refusals.Count > 4 * DraftsABrief;
        var mayHelp = _weight == 0 && aim.Role != Role.Hard && _lot.Next(2) == 0;
        for (var changes = 0; ; changes++)
        {
            var level = Sketch(draft).Read();
            if (LevelCheck.Faults(level).FirstOrDefault() is { } fault)
                return Refuse($"check: {fault}");
            if (LacksMeeting(level))
                return Refuse("no first meeting");
            if (IsWorn(level))
                return Refuse("the third running of its kind");
            var glance = Tuning.Unlimited(aim, level, Blink);
            var (shortest, moves) = (ShortestGame, MovesFor(glance, share));

            // three games tell a count that is far off
            if (moves > shortest * 2 / 3 && moves < LongestGame * 3 / 2)
            {
                glance = glance.And(Tuning.Unlimited(aim, level, Glance - Blink, Tuning.FirstSeed + Blink));
                moves = MovesFor(glance, share);
            }

            if (glance.Shuffles > 0.2 || glance.HasFailedShuffle)
                return Refuse("shuffles");
            var (isShort, isLong) = (moves < shortest, moves > LongestGame);
            if (!isShort && !isLong)
                return glance;

            if (changes < 3 && draft.HasGuess && (isShort || draft.Scale > 0.6))
            {
                draft = draft with { Scale = draft.Scale * Math.Clamp((double)wished / moves, 0.5, 2) };
            }
            else if (changes < 3 && isShort && mayOrder && moves >= 9 && draft.Goals.Length < draft.GoalSlots)
            {
                draft = draft.WithOrder(_lot.Next(draft.Colours.Length), wished * 2 / 3);
            }
            else if (isLong && mayHelp && !draft.HasDrops)
            {
                draft = draft.WithHelp(_lot.Pick(Helps));
            }
            else
            {
                _weight = Math.Clamp(_weight + (isShort ? 0.3 : -0.3), 0, 1);
                return Refuse(isShort ? "too short" : "too long");
            }
        }
    }

    private static int MovesFor(Trial unlimited, double share) =>
        Trial.At(unlimited.Games.Select(game => game.IsWon ? game.MovesMade : Trial.MostMoves), share);

    // Where all else is done long before its colours, a level asks for fewer pieces, as long as it isn't over too soon.
    private (DrawnLevel, Trial) Balance(DrawnLevel drawn, Trial tuning)
    {
        while (tuning.Counting > WishedCounting && drawn.WithFewerPieces(0.9) is var fewer && fewer != drawn)
        {
            var trial = Tuning.Unlimited(aim, fewer.Read(), Look);
            if (Tuning.MovesFor(aim, trial) < ShortestGame)
                break;
            (drawn, tuning) = (fewer, trial);
        }
        return (drawn, tuning);
    }

    private (DrawnLevel, Verdict)? Judge(DrawnLevel drawn, Trial tuning, int mostMoves)
    {
        (drawn, tuning) = Balance(drawn, tuning);
        var level = drawn.Read() with { Moves = Tuning.MovesFor(aim, tuning) };

        // the careful player thinks long: the casual one, who is quick, sorts out the drafts that he can't follow
        if (Lead(level, (aim.Least + aim.Most) / 2.0, 2 * Glance) > MostGain + 15)
            return Refused("too hard for casual play");
        var moves = 0;
        foreach (var games in (int[])[Look - Glance, Study])
        {
            tuning = tuning.And(Tuning.Unlimited(aim, level, games, Tuning.FirstSeed + tuning.Games.Count));
            moves = Math.Max(Tuning.FewestMoves, Tuning.MovesFor(aim, tuning));
            level = level with { Moves = moves };
            if (moves > mostMoves)
                return Refused("too uneven");
            if (Doubt(level, tuning, isFirstLook: games != Study) is { } doubt)
                return Refused(doubt);
        }

        if (PlayToJudge(level) is not { } careful)
            return Refused("share of wins");
        if (Nearer(careful.Wins, moves) is var better && better != moves)
        {
            level = level with { Moves = moves = better };
            if (PlayToJudge(level) is not { } again)
                return Refused("share of wins");
            careful = again;
        }
        if (careful.Wins < aim.Least || careful.Wins > aim.Most || !Tuning.IsSafe(aim, moves, careful, tuning))
            return Refused("share of wins");
        var verdict = Verdict.Of(aim, level, aim.Games, careful: careful);
        if (verdict.Faults().FirstOrDefault() is { } fault)
            return Refused($"judged: {fault}");
        drawn = Tuning.Finish(drawn, verdict);
        if (drawn.Forms.FirstOrDefault(form => form.Name == LevelForm.Gentlest) is { } gentle
            && GentleForm.Faults(aim, level, drawn.Read(gentle), firstSeed: 1, slack: 0).Any())
        {
            return Refused("no help is enough for casual play");
        }

        return drawn.Forms.Prepend(null).SelectMany(form => LevelCheck.Faults(drawn.Read(form)))
            .FirstOrDefault() is { } late
            ? Refused($"check: {late}") : (drawn, verdict with { Level = drawn.Read() });
    }

    // a first part of the games tells most levels that miss by far
    private Trial? PlayToJudge(LevelDocument level)
    {
        var first = Trial.Of<CarefulPlayer>(level, aim.Number, Look, firstSeed: 1);
        return first.Wins < aim.Least - FarMiss || first.Wins > aim.Most + FarMiss ? null
            : first.And(Trial.Of<CarefulPlayer>(level, aim.Number, aim.Games - Look, 1 + Look));
    }

    // one move more or less, where the games that judge ask for it
    private int Nearer(double wins, int moves) =>
        wins < aim.Least + Tuning.Margin && moves < Tuning.MostMoves ? moves + 1
        : wins > aim.Most - Tuning.Margin && aim.Most < 100 && moves > Tuning.FewestMoves ? moves - 1 : moves;

    // by how many points the casual player stays behind
    private double Lead(LevelDocument level, double carefulWins, int games) =>
        carefulWins - Trial.Of<CasualPlayer>(level, aim.Number, games, firstSeed: 1).Wins;

    private string? Doubt(LevelDocument level, Trial tuning, bool isFirstLook)
    {
        var moves = level.Moves!.Value;
        var wins = tuning.WinsWithin(moves);
        if (wins < aim.Least - 5)
            return "too uneven";
        if (wins > aim.Most + 5)
            return "too short";
        if (tuning.Wins < LeastWithoutLimit)
            return "a goal stays out of reach";
        if (tuning.Shuffles > 0.1 || tuning.HasFailedShuffle)
            return "shuffles";
        if (tuning.WithDeadField > 5)
            return "a field lies dead";
        if (tuning.WithBareBoard > Verdict.MostWithBareBoard / 2)
            return "the board lies bare";
        if (tuning.LostEarly > 5)
            return "lost with moves left";
        if (tuning.Counting > Verdict.MostCounting)
            return "it ends in counting";
        var usual = Trial.At(from game in tuning.Games
                             where game.IsWon && game.MovesMade <= moves
                             select game.Report.MovesMade, 0.5);
        if (usual < (aim.IsGentle ? 0.5 : 0.6) * moves)
            return "too uneven";
        var gain = Lead(level, wins, isFirstLook ? Look : 2 * Study);
        if (gain > MostGain + (isFirstLook ? 5 : 0))
            return "too hard for casual play";
        if (aim.NeedsThought && gain < (isFirstLook ? -5 : 3))
            return "thought gains nothing";
        if (!isFirstLook)
            return null;
        return aim.NeedsThought && Trial.Of<RandomPlayer>(level, aim.Number, 15, Tuning.FirstSeed).Wins > 60
            ? "won by luck" : null;
    }

    private (DrawnLevel, Verdict)? Refused(string why)
    {
        Refusals.Add(why);
        return null;
    }

    private Trial? Refuse(string why)
    {
        Refusals.Add(why);
        return null;
    }
}
