using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize.Windows;

/// <summary>
/// The player's prize in the prize tournament. Until the claim has succeeded it stays to be claimed. Without a prize
/// the tournament is over when this closes.
/// </summary>
public sealed class GameOnBlastTournament_winner : WinnerWindow, INamedWindow
{
    private readonly bool _isAwarded = Client.Awarded.Count > 0;
    private readonly bool _isRealWorld = Client.Awarded.Any(won => won.Prize.IsRealWorld);

    public GameOnBlastTournament_winner() =>
        (CurrentRank, BlastCount, Rewards) =
            (Client.UserRank, Client.Score, [.. Client.Awarded.SelectMany(won => won.Prize.Rewards)]);

    public static string ScreenName => "GameOnTournament_WinnerNew";

    protected override string Badge => Client.Badge;

    protected override string VictorySound =>
        _isRealWorld ? "Congratulation" : "GameOnBlastTournament_winner audio source";

    protected override string ShareTextId => "txtRewardFbMsg";

    protected override string? PrizePicture => _isRealWorld ? "icons/gift-gold-closed" : null;

    protected override bool HasPrize => _isAwarded || Rewards.Count > 0;

    protected override bool IsOffered => Client.Phase == GameOnPhase.Won;

    private static GameOnController Client => GameOnController.Instance;

    protected override void Claim(Action<RequestStatus> callback) => Client.ClaimRewardedGameOnPrizes(callback);

    protected override void OnClaimed() => After(1, Close);

    protected override void OnClosed()
    {
        base.OnClosed();
        if (IsOffered && !HasPrize)
            Client.ResetTournamentData();
    }
}
