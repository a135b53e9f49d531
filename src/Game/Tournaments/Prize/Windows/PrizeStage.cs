using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize.Windows;

/// <summary>What the windows of the prize tournament have in common.</summary>
internal static class PrizeStage
{
    /// <summary>The podium, which fills as the prizes arrive.</summary>
    public static void SetTournamentRewards(Sheet sheet)
    {
        var client = GameOnController.Instance;
        var podium = new Podium(sheet.About);
        Fill();
        client.PrizeArrived.Connect(podium, Fill);
        client.GetMissingPrizes();

        void Fill()
        {
            podium.Clear();
            foreach (var (rank, prize) in client.PrizeDetails.Where(one => one.Key <= Ranks.LastWithMedal))
            {
                if (prize.IsRealWorld)
                    podium.Put(rank, prize.Title, prize.Picture);
                else
                    podium.Put(rank, prize.Rewards);
            }
        }
    }

    public static void AddInfoButton(Sheet sheet) =>
        new RoundButton(sheet, "ui/round-plain", 72, OnInfo, "icons/question").Place(At.TopLeft, 18, -20);

    private static void OnInfo() => StackManager.Instance.SpawnUIScreen<GameOnInfoScreen>();
}
