using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize.Windows;

/// <summary>Prizes of an earlier tournament that were never claimed.</summary>
public sealed class GameOnClaimPrizesScreen : Window, INamedWindow
{
    public static string ScreenName => "GameOnClaimPrizes";

    public IReadOnlyList<PrizeDetails> Listed { get; set; } =
        [.. GameOnController.Instance.Unclaimed.Select(won => won.Prize)];

    /// <summary>The rank that has earned them; 0 where that is not known.</summary>
    public int Rank { get; set; } = GameOnController.Instance.UnclaimedRank;

    protected override void OnOpening() => GameOnController.Instance.DoShowUnclaimed = false;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtMyPrizes"));
        sheet.About.Shining(Ranks.BoxOf(Math.Clamp(Rank, 1, Ranks.LastWithPrize))!, 190);
        if (Rank > 0)
            sheet.Choices.Heading(Texts.Get("txtRank", Rank));
        foreach (var prize in Listed)
        {
            if (prize.IsRealWorld)
                sheet.Choices.Text(Markup.Plain(prize.Title), mostHeight: 100);
            else
                sheet.Choices.Rewards(prize.Rewards);
        }

        TextButton claim = null!;
        claim = sheet.Choices.Main("txtClaim", () =>
        {
            claim.IsEnabled = false;
            GameOnController.Instance.ClaimUnclaimed(OnClaimed);
        });
        claim.IsEnabled = Listed.Count > 0;
    }

    private void OnClaimed(RequestStatus status)
    {
        if (!IsAlive || !IsOpen)
            return;
        if (status == RequestStatus.Success)
        {
            Host.Sound.Play("Congratulation");
            Close();
            StackManager.Instance.Find<GameOnLeaderBoardController>()?.Rebuild();
            return;
        }

        if (GameOnController.Instance.Unclaimed.Count == 0)
        {
            // another device of the player has them
            Close();
            return;
        }

        Rebuild();
        Connection.TellOfFailure();
    }
}
