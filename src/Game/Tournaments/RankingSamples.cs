using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Points;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Game.Tournaments;

/// <summary>Believable rankings for the workbench's pictures and for the tests that measure windows.</summary>
internal static class RankingSamples
{
    private static readonly (string Name, int Avatar, int Score)[] Rivals =
    [
        ("Bizzy Bee", 2, 612), ("Rory Rabbit", 16, 480), ("WWWWWWWWWWWWWWWW", 6, 377), ("Aubrey Aubergine", 1, 310),
        ("Sid Snail", 18, 244), ("Fern Frog", 8, 200), ("Pip Peapod", 14, 200), ("Cobb Corn", 7, 135),
        ("Ruby Robin", 17, 105), ("Morris Mole", 11, 85), ("Ollie Onion", 13, 60), ("Dot Ladybird", 10, 45),
        ("Tilly Tomato", 20, 25), ("Bea Beetroot", 3, 10),
    ];

    public static IEnumerable<WindowSample> OnOtherScreens =>
    [
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Look = "tournaments", Before = StartAll, Seconds = 4 },
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Look = "prizes", Before = JoinPrizes, Seconds = 4 },
        new(GamePlayUI.ScreenName, SampleStage.Empty) { Look = "tournaments", Before = StartAll, Seconds = 8 },
        new(LevelComplete.ScreenName, SampleStage.Won)
            { Look = "tournament", Before = EarnPoints, Seconds = 3 },
        new(TournamentKind.Five.ScreenName(LevelTournament_Boost.Suffix))
            { Look = "points", Before = KeepPoints, Seconds = 3 },
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Look = "handover", Before = WinAllFive, Seconds = 4.4 },
    ];

    public static IReadOnlyList<RankEntry> List(int own, int factor = 1) => Ranks.Of(
        [.. Rivals.Select(rival => new RankEntry(rival.Name, rival.Score * factor, rival.Avatar)),
        new("", own * factor, IsOwn: true)]);

    public static void Start(TournamentController tournament)
    {
        var stored = tournament.Kind.Stored;
        (stored.Id.Value, stored.TotalScore.Value, stored.UserRank.Value) = (1, 340, 4);
        stored.EndTime.Value = StoredText.Of(IpAddressManager.Now.AddHours(52.4));
        tournament.Resume();
    }

    public static void StartPrizes()
    {
        var client = GameOnController.Instance;
        client.Time.Start(TimeSpan.FromHours(52.4));
        foreach (var rank in Enumerable.Range(1, Ranks.LastWithMedal))
            client.PrizeDetails[rank] = new("", Prizes.TextOf(rank), PrizeDetails.InGame, "");
    }

    /// <summary>A service that gives away things of the real world.</summary>
    public static void OfferGoods()
    {
        StartPrizes();
        var prizes = GameOnController.Instance.PrizeDetails;
        prizes[1] = new("A wheelbarrow", "", "AMAZON_PHYSICAL", "");
        prizes[2] = new("A watering can of real copper", "", "AMAZON_PHYSICAL", "");
    }

    private static void JoinPrizes()
    {
        GameOnPreferences.TournamentId.Value = "sample";
        GameOnPreferences.Total.Value = 1280;
        GameOnPreferences.TimeEnd.Value = StoredText.Of(IpAddressManager.Now.AddHours(140));
        GameOnController.Instance.Resume();
    }

    private static void EarnPoints()
    {
        Start(SlotTournaments.Star);
        LevelPoints.Instance.NoteGain(SlotTournaments.Star, 17);
    }

    private static void KeepPoints()
    {
        StartAll();
        TournamentSamples.Enter(TournamentKind.Five);
        SlotTournaments.Star.KeptPoints.Value = "17-12-0-0-0";
        SlotTournaments.Blast.KeptPoints.Value = "8-21-0-0-0";
    }

    private static void WinAllFive()
    {
        KeepPoints();
        var five = TournamentKind.Five;
        UserProfile.UpdateLevelData(new() { LevelNo = five.TotalLevels, LevelScore = 1 }, theme: five.Theme);
        UserProfile.Theme_LastUnlokedLevel = five.TotalLevels;
    }

    private static void StartAll()
    {
        Start(SlotTournaments.Star);
        Start(SlotTournaments.Blast);
    }
}
