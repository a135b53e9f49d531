using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot.Windows;

/// <summary>
/// The prize of a star or a blast tournament. It is claimed as the window opens; the button tries again.
/// </summary>
public sealed class Tournament_winner : WinnerWindow
{
    private readonly TournamentController _tournament;

    public Tournament_winner(TournamentController tournament)
    {
        _tournament = tournament;
        (CurrentRank, BlastCount, Rewards) = (tournament.UserRank, tournament.Score, Prizes.Of(tournament.UserRank));
    }

    protected override string Badge => _tournament.Badge;

    protected override string VictorySound => $"{_tournament.Kind.Prefix}_winner audio source";

    protected override string ShareTextId => _tournament.Kind.ShareTextId;

    protected override bool IsOffered => _tournament.DoShowRewardScreen;

    protected override void Claim(Action<RequestStatus> callback) => _tournament.CallClaim(callback);

    protected override void OnOpening()
    {
        base.OnOpening();
        OnClaim();
    }
}
