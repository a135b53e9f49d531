using System.Text.Json;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize;

// What there is to win, the result, and the claim.
public sealed partial class GameOnController
{
    private const string GrantKind = "PrizeTournament";
    private const double PollTime = 10;

    // by the first rank that gets it
    private readonly Dictionary<int, string> _prizeIds = [];

    // the service was asked for them, and has not replied yet
    private readonly HashSet<string> _asked = [];

    private IReadOnlyList<AwardedPrizes> _earlier = [];

    /// <summary>By the first rank that gets it, as far as they have arrived.</summary>
    public Dictionary<int, PrizeDetails> PrizeDetails { get; } = [];

    public Signal PrizeArrived { get; } = new();

    /// <summary>
    /// What the player has won in the tournament that has just ended. Nothing: they stand among the first, but there
    /// was no prize.
    /// </summary>
    public IReadOnlyList<AwardedPrizes> Awarded { get; private set; } = [];

    /// <summary>What waits from an earlier one. The service no longer lists a prize whose reply was lost.</summary>
    public IReadOnlyList<AwardedPrizes> Unclaimed =>
    [
        .. _earlier.Concat(OpenClaims.All.Where(won => won.Prize.Rewards.Count > 0))
            .ExceptBy(Awarded.Select(won => won.AwardedPrizeId), won => won.AwardedPrizeId),
    ];

    /// <summary>They have come, and the map is to offer them: once in each run of the game.</summary>
    public bool DoShowUnclaimed
    {
        // a tournament that is not decided yet may still award them itself
        get => field && Unclaimed.Count > 0 && (IsRunning || !IsEntered);
        set;
    } = true;

    public Signal FoundUnclaimed { get; } = new();

    /// <summary>The rank that has earned it; 0 where that is not known.</summary>
    public int UnclaimedRank { get; private set; }

    /// <summary>Claims the prizes of the result, and with them the tournament is over.</summary>
    public void ClaimRewardedGameOnPrizes(Action<RequestStatus> callback) => Claim(Awarded, callback, () =>
    {
        if (Phase == GameOnPhase.Won)
            ResetTournamentData();
    });

    /// <summary>Leaves the tournament that runs now alone.</summary>
    public void ClaimUnclaimed(Action<RequestStatus> callback) =>
        Claim(Unclaimed, callback, () => (_earlier, UnclaimedRank) = ([], 0));

    /// <summary>Asks for the prizes that have not arrived.</summary>
    public void GetMissingPrizes()
    {
        foreach (var (rank, id) in _prizeIds.Where(prize => !PrizeDetails.ContainsKey(prize.Key)))
        {
            Ask(nameof(GetPrizeDetails), Service.GetSinglePrizeFromId(id),
                prize => Note(rank, Prize.PrizeDetails.Read(prize)));
        }
    }

    private void Claim(IReadOnlyList<AwardedPrizes> prizes, Action<RequestStatus> callback, Action claimed)
    {
        // the service refuses a second claim, also when the reply to the first never came
        var askedBefore = OpenClaims.All.Select(prize => prize.AwardedPrizeId).ToList();
        var ids = prizes.Select(prize => prize.AwardedPrizeId).ToList();
        OpenClaims.Add(prizes);
        var claim = Host.Preferences.TryKeep()
            ? GameOnPlayerRow.TakeClaims(ids).ForThisPlayer()
            : Answer.Error<List<string>>("the claim was not saved");
        claim.Next(own =>
        {
            OpenClaims.Remove(ids.Except(own));
            prizes = [.. prizes.Where(prize => own.Contains(prize.AwardedPrizeId))];
            if (own.Count > 0 || ids.Count == 0)
            {
                return ProfileSync.ReadGrants(UserProfile.UniqueId).Next(_ =>
                {
                    // a later claim may have overtaken this one
                    askedBefore.AddRange(own.Where(id => !_asked.Add(id)));
                    return Service.ClaimPrice(own);
                }).ForThisPlayer();
            }

            claimed();
            return Answer.Error<JsonElement>("another device has claimed the prizes");
        }).Next(reply =>
        {
            _asked.ExceptWith(ids);
            var failed = GameOnService.Ids(reply, "failedAwardedPrizeIds").Except(askedBefore).ToList();
            foreach (var (id, prize) in prizes.Where(prize => !failed.Contains(prize.AwardedPrizeId)))
            {
                // a user file that was lost comes back with its goods, and its marks come back as another device's
                if (!Grants.WasGivenElsewhere(GrantKind, id))
                    Grants.Once(GrantKind, id, () => RewardList.Pay(prize.Rewards), isShared: true);
            }

            OpenClaims.Remove(ids);
            RedeemPrize(reply.Field("prizes").Items().FirstOrDefault());
            claimed();
            return failed.Count == 0 ? Answer.Done() : Answer.Error<Done>("the service has refused a prize");
        }).Report(nameof(ClaimRewardedGameOnPrizes), callback);
    }

    private void RedeemPrize(JsonElement prize)
    {
        if (prize.Text("status") != "FULFILLED" && prize.Text("prizeInfoType") == "AMAZON_PHYSICAL"
            && Uri.TryCreate(prize.Text("prizeInfo"), UriKind.Absolute, out var page)
            && page.Scheme == Uri.UriSchemeHttps)
            Host.Shell.OpenLink(page.AbsoluteUri);
    }

    private void GetPrizeDetails(JsonElement tournament)
    {
        ForgetPrizes();
        foreach (var bundle in tournament.Field("prizeBundles").Items())
        {
            if (GameOnService.Whole(bundle, "rankFrom") is >= 1 and var rank
                && GameOnService.Ids(bundle, "prizeIds").FirstOrDefault() is { } id)
                _prizeIds[rank] = id;
        }

        GetMissingPrizes();
    }

    private void ForgetPrizes()
    {
        _prizeIds.Clear();
        PrizeDetails.Clear();
    }

    private void Note(int rank, PrizeDetails prize)
    {
        PrizeDetails[rank] = prize;
        PrizeArrived.Emit();
        if (prize is not { IsRealWorld: true, Picture: null }
            || !Uri.TryCreate(prize.ImageUrl, UriKind.Absolute, out var address))
            return;
        Ask("getButtonImage", Gateway.Web.Fetch(address, EncodedPicture.MostBytes), bytes =>
        {
            if (EncodedPicture.ToSprite(bytes) is { } picture)
                Note(rank, prize with { Picture = picture });
        });
    }

    private void GetMatchesByPrizesWon() => Current(Service.GetMatchesByPrizesWon()).Do(reply =>
    {
        var match = reply.Field("matches").Items().FirstOrDefault(match => match.Text("matchId") != MatchId);
        if (match.Text("prizeBundleClaimStatus") != "UNCLAIMED")
            return;
        var id = match.Text("matchId");
        Ask(nameof(UnclaimedRank), Service.GetLeaderboardDetails(id), list => UnclaimedRank = list.Own()?.Rank ?? 0);
        Ask(nameof(GetMatchesByPrizesWon), Service.GetSingleMatchDetail(id), prizes =>
        {
            _earlier = prizes ?? [];
            FoundUnclaimed.Emit();
        });
    });

    private void CallAfterTimeOver()
    {
        if (!IsEntered)
        {
            ResetTournamentData();
            return;
        }

        _isKnown = Service.HasSession;
        Become(GameOnPhase.RewardWaiting);
        if (_isKnown)
            Every(0, PollTime, GetMatchDetailFromId, nameof(GetMatchDetailFromId));
        else
            CheckForGameOnTournaments();
    }

    // the rank that was seen last may be days old: the list decides
    private void GetMatchDetailFromId() => Ask(nameof(GetMatchDetailFromId), OrForget(ReadList()), list =>
    {
        if (Phase != GameOnPhase.RewardWaiting)
            return;
        if (GameOnPreferences.Confirmed.Value == 0)
            ResetTournamentData();
        else if (list.Own() is not { Rank: <= Ranks.LastWithPrize })
            Decide(GameOnPhase.Closed);
        else
            Ask(nameof(GetMatchDetailFromId), Service.GetSingleMatchDetail(MatchId), GetSingleMatchDetailResponse);
    });

    private void GetSingleMatchDetailResponse(IReadOnlyList<AwardedPrizes>? prizes)
    {
        if (prizes is null || Phase != GameOnPhase.RewardWaiting)
            return;
        (Awarded, IsRewardpopupViewed) = (prizes, true);
        Decide(GameOnPhase.Won);
    }

    private void Decide(GameOnPhase result)
    {
        Cancel(nameof(GetMatchDetailFromId));
        Become(result);
    }
}
