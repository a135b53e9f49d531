using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Online.Windows;

/// <summary>What the entry window and the ranking of the prize tournament both show.</summary>
internal static class PrizeStage
{
    /// <summary>The podium, which fills as the prizes arrive, with the button that explains.</summary>
    public static void SetTournamentRewards(Sheet sheet)
    {
        var client = GameOnController.Instance;
        var podium = new Podium(sheet.About);
        Fill();
        client.PrizeArrived.Connect(podium, Fill);
        new RoundButton(sheet, "ui/round-plain", 72, OnInfo, "icons/question").Place(At.TopLeft, 18, -20);

        void Fill()
        {
            podium.Clear();
            foreach (var (rank, prize) in client.PrizeDetails)
            {
                if (prize.IsRealWorld)
                    podium.Put(rank, prize.Title, prize.Picture);
                else
                    podium.Put(rank, prize.Rewards);
            }
        }
    }

    private static void OnInfo() => StackManager.Instance.SpawnUIScreen(GameOnInfoScreen.ScreenName);
}
