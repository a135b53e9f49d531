using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize;

// The player's points. The service adds up what it is sent, so only what it lacks may go, one request at a time.
public sealed partial class GameOnController
{
    private bool _isSending;

    // the next list is the first of this run: what others did while the game was closed is no fall to be watched
    private bool _shouldSaveRank;

    private IReadOnlyList<RankEntry> _others = [];

    public int Score => GameOnPreferences.Total.Value;

    public int UserRank { get; private set; }

    public Preference<string> KeptPoints => ProfilePreferences.LevelFivePrizeBlasts;

    private static int Unsent => GameOnPreferences.Total.Value - GameOnPreferences.Confirmed.Value;

    public int RankOf(int score) => _others.Count > 0 ? Ranks.RankOf(score, _others) : UserRank;

    /// <summary>Points that change the player's place go at once; others wait for the map.</summary>
    public void IncreamentTournamentScore(int points, bool sends = true)
    {
        if (!IsRunning)
            return;
        GameOnPreferences.Total.Value = Score.Plus(points);
        if (!sends)
            return;
        ReadList().Then(this, list =>
        {
            if (!list.IsOk || list.Value.TakeWhile(entry => !entry.IsOwn).Any(entry => entry.Score < Score))
                EnterMatchAndSubmitScore();
        });
    }

    /// <summary>The list, after the points that it lacks have been sent.</summary>
    public Answer<IReadOnlyList<RankEntry>> GetLeaderboardDetails()
    {
        var sent = new Answer<Done>();
        Run(AwaitSending());
        return sent.Next(_ => ReadList()).Map<IReadOnlyList<RankEntry>>(
            list => [.. list.Select(entry => entry.IsOwn && IsRunning ? entry with { Score = Score } : entry)]);

        IEnumerator<Wait> AwaitSending()
        {
            EnterMatchAndSubmitScore();
            var patience = Host.Clock.Game + 2;
            yield return Wait.Until(() => !_isSending || Host.Clock.Game > patience);
            sent.Give(Reply<Done>.Of(default));
        }
    }

    /// <summary>Sends the total minus what is confirmed.</summary>
    public void EnterMatchAndSubmitScore()
    {
        if (!IsRunning || _isSending || Unsent <= 0 || !Service.HasSession)
            return;
        _isSending = true;
        var total = Score;

        // the list comes first: a submission whose reply was lost may have counted
        var submitted = ReadList()
            .Next(_ => Current(Service.EnterMatch(MatchId)))
            .Next(_ => Unsent > 0 ? Service.SubmitScore(MatchId, Unsent) : Answer.Of(0));
        Ask(nameof(EnterMatchAndSubmitScore), submitted, Confirm, status =>
        {
            _isSending = false;
            if (Score > total)
                EnterMatchAndSubmitScore();
            if (status == RequestStatus.Success)
                ReadList();
        });
    }

    private static void Confirm(int score)
    {
        GameOnPreferences.Confirmed.Value = Math.Max(GameOnPreferences.Confirmed.Value, score);
        GameOnPreferences.Total.Value = Math.Max(GameOnPreferences.Total.Value, score);
    }

    private void CatchUp() => Ask(nameof(CatchUp), ReadList(), _ => EnterMatchAndSubmitScore());

    private Answer<IReadOnlyList<RankEntry>> ReadList() => Current(Service.GetLeaderboardDetails(MatchId)).Map(list =>
    {
        if (list.Own() is not { } own)
            return list;
        Confirm(own.Score);
        _others = [.. list.Where(entry => !entry.IsOwn)];
        UserRank = own.Rank;
        if (_shouldSaveRank)
            GameOnPreferences.UserRank.Value = UserRank;
        _shouldSaveRank = false;
        return list;
    });
}
