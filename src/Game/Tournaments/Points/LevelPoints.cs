using Marrowbloom.Board;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Game.Tournaments.Points;

/// <summary>
/// What the running level earns in the tournaments: it counts, shows what is at stake, and hands it over with the win.
/// What the end bonus adds follows when that is over, and then all is sent.
/// </summary>
public sealed class LevelPoints : Singleton<LevelPoints>
{
    private const int PerStar = 5;
    private const int MostForMoves = 5;

    private readonly Dictionary<IContest, int> _gains = [];
    private readonly Dictionary<IContest, int> _handedOver = [];
    private GamePlay? _level;
    private int _previousLevelStars;
    private int _bestScore;

    /// <summary>
    /// The blast tournament and the prize tournament count the same thing, and show it in the same places.
    /// </summary>
    public static IContest? BlastContest => GameOnController.Instance.IsRunning ? GameOnController.Instance
        : SlotTournaments.Blast.IsRunning ? SlotTournaments.Blast : null;

    public static IContest? StarContest => SlotTournaments.Star.IsRunning ? SlotTournaments.Star : null;

    /// <summary>
    /// The one whose total stands in a won level's result, and whose ranking comes on the map then. The prize tournament
    /// has only the level's board before the blast tournament.
    /// </summary>
    public static IContest? ContestOfResult =>
        SlotTournaments.Blast.IsRunning ? SlotTournaments.Blast : BlastContest ?? StarContest;

    public static IContest[] Contests => [SlotTournaments.Star, SlotTournaments.Blast, GameOnController.Instance];

    /// <summary>The level's points wait until the five levels in a row are over.</summary>
    private static bool IsKeeping => UserProfile.GetCurrentRunningSpecialTheme() == UserProfile.LevelFiveTheme
        && LevelTournamentManager.Instance.Time.IsRunning;

    public static int StarPoints(int newStars, int movesLeft) =>
        newStars <= 0 ? 0 : PerStar * newStars + Math.Min(MostForMoves, movesLeft / 3);

    /// <summary>What each of the five levels in a row has earned.</summary>
    public static int[] Kept(IContest contest)
    {
        var stored = contest.KeptPoints.Value.Split('-');
        return [.. Enumerable.Range(0, TournamentKind.Five.TotalLevels)
            .Select(i => Math.Max(0, StoredText.WholeOr(stored.ElementAtOrDefault(i), 0)))];
    }

    /// <summary>The five levels in a row are over, won or out of time: their points count now.</summary>
    public static void UpdateBlastAndStarEventScoreofLevelFiveEvent()
    {
        foreach (var contest in Contests.Where(contest => contest.IsRunning && contest.KeptPoints.IsSet))
        {
            var points = Kept(contest).Total(points => points);
            contest.KeptPoints.Delete();
            if (points > 0)
                contest.IncreamentTournamentScore(points);
        }
    }

    /// <summary>At an arrival: once all five are won their points count, and are seen to fly.</summary>
    public static IEnumerator<Wait>? HandOverAtChest(EpisodeScreen map)
    {
        if (!TournamentManager.Instance.IsComplete)
            return null;
        var contest = StarContest ?? BlastContest;
        var points = contest is null ? 0 : Kept(contest).Total(points => points);
        UpdateBlastAndStarEventScoreofLevelFiveEvent();
        return points > 0 ? Flights.LevelTournamentRewardsAnim(map, contest!, points) : null;
    }

    /// <summary>What a level's board counts on from: the total without what this level has handed over.</summary>
    public int BaseOf(IContest contest) =>
        (IsKeeping ? Kept(contest).Total(points => points) : contest.Score) - _handedOver.GetValueOrDefault(contest);

    /// <summary>The rank that the points on a level's board bring; 0: they are kept, and bring none yet.</summary>
    public static int RankOf(IContest contest, int shown) => IsKeeping ? 0 : contest.RankOf(shown);

    /// <summary>Whether this star of the level is one that the player did not have.</summary>
    public bool IsNewStar(int number) => number > _previousLevelStars && IsRecord;

    /// <summary>The level's points so far. Moves that are left count only with the win.</summary>
    public int Earned(IContest contest) => _level is not { } level ? 0
        : contest != SlotTournaments.Star ? (int)MathF.Ceiling(level.BlastCounter.Count)
        : IsRecord ? StarPoints(level.Score.StarsInLevel - _previousLevelStars, 0) : 0;

    /// <summary>What the last level has added to the player's total.</summary>
    public int GainIn(IContest contest) => _gains.GetValueOrDefault(contest);

    /// <summary>What would be lost with the level.</summary>
    internal (string Picture, string? Count)? StakeIn(IContest? contest) =>
        contest is not null && Earned(contest) + (IsKeeping ? BaseOf(contest) : 0) is > 0 and var points
            ? (contest.Badge, Numbers.Narrow(points))
            : null;

    internal void NoteGain(IContest contest, int points) => _gains[contest] = points;

    internal void Begin(LevelFlow flow)
    {
        _gains.Clear();
        _handedOver.Clear();
        var level = _level = flow.Level;
        var record = UserProfile.GetLevelData(level.Number, UserProfile.GetCurrentRunningSpecialTheme());
        _bestScore = record?.LevelScore ?? 0;
        _previousLevelStars = _bestScore > 0 ? record!.LevelStar : 0;
        level.BlastCounter.ShowTournamentParticle = _bestScore == 0 && BlastContest is not null;

        // told in the step that records the win, so both reach the disk together
        level.Won.Connect(flow, () => HandOver(level, isFinal: false));
        level.Ended.Connect(flow, outcome =>
        {
            if (outcome != LevelOutcome.Won)
                return;
            HandOver(level, isFinal: true);
            _handedOver.Clear();
            _level = null;
        });
    }

    /// <summary>An easier form can give more stars for fewer points, and these bring nothing.</summary>
    private bool IsRecord => _level?.Score.LevelScore > _bestScore;

    private int EarnedByWin(IContest contest, GamePlay level) => contest == SlotTournaments.Star
        ? StarPoints(Math.Max(1, level.Score.StarsInLevel) - _previousLevelStars, level.Bonus.MoveCounterTemp)
        : (int)MathF.Ceiling(level.BlastCounter.Count);

    private void HandOver(GamePlay level, bool isFinal)
    {
        // the five in a row have no result
        if (!IsKeeping)
            ContestOfResult?.IsFirstLevelCompleted = true;
        foreach (var contest in Contests.Where(contest => contest.IsRunning))
        {
            Host.Files.SaveTogether();
            if (!IsRecord)
                continue;
            var (before, handed, points) =
                (contest.Score, _handedOver.GetValueOrDefault(contest), EarnedByWin(contest, level));
            if (IsKeeping && _bestScore == 0)
                Keep(contest, level.Number, handed, points);
            else if (points > 0)
                contest.IncreamentTournamentScore(points - handed, sends: isFinal);
            _handedOver[contest] = points;
            NoteGain(contest, GainIn(contest) + contest.Score - before);
        }
    }

    private static void Keep(IContest contest, int level, int handed, int points)
    {
        var kept = Kept(contest);
        if (level <= kept.Length && kept[level - 1] == handed)
            kept[level - 1] = points;
        contest.KeptPoints.Value = string.Join('-', kept.Select(StoredText.Of));
    }
}
