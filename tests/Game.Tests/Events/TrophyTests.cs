using Marrowbloom.Board.Documents;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Events.Trophies.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Tutorials;

namespace Marrowbloom.Game.Tests.Events;

public sealed class TrophyTests : IDisposable
{
    private const string Window = "TrophyTournament";

    private readonly EventGame _game = new(EventGame.TrophyBegins);

    public TrophyTests()
    {
        _game.OpenMap();
        _game.Answer(Window, "OK");
    }

    private static float Fill => StackManager.Instance.Find<TrophyTournamentScreen>()!.Fill;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_third_win_brings_silver_with_its_powers_and_a_loss_takes_it_away()
    {
        _game.Choose();
        Win();
        _game.Answer("Trophy_Reward", "Great");
        Win();
        _game.Answer(Window, "OK");
        Win();
        _game.Await(() => _game.Top == Window);
        Assert.Equal(0.325, Fill, 0.001);
        _game.Run(1.6);
        Assert.Equal(0.55, Fill, 0.001);
        _game.Answer("Trophy_Reward", "Great");

        var bombs = UserProfile.GetPowerCount((int)GameRewardType.Bomb);
        var powers = _game.Play().Grid.Cells.Where(cell => cell.HasPower).Select(cell => cell.Piece!.Power).Order()
            .ToList();
        Assert.True(powers is [PowerKind.VerticalRocket or PowerKind.HorizontalRocket, PowerKind.Bomb]);
        Assert.Equal(bombs, UserProfile.GetPowerCount((int)GameRewardType.Bomb));
        Assert.Equal(3, UserProfile.GetLevelData(43)!.TrophyStatus);

        LevelFlow.Running!.OnLevelQuit();
        _game.Await("LevelFail");
        Assert.True(_game.Host.Says(Texts.Get("txtTrophyLost")));
        _game.Answer("LevelFail", "Try again");
        _game.Await(() => _game.Top == Window);
        Assert.True(_game.Host.Says(Texts.Get("txtTrophyLost")));
        _game.Run(1.9);
        Assert.Equal(0.55, Fill, 0.001);
        _game.Run(1.2);
        Assert.Equal(0, Fill);
        _game.Answer(Window, "OK");
        _game.Await("BoostScreen");
        Assert.Equal(Trophy.None, TrophyTournamentManager.Instance.JustLost);
        Assert.DoesNotContain(_game.Play().Grid.Cells, cell => cell.HasPower);
    }

    [Fact]
    public void The_frame_takes_up_a_new_cup_after_its_travel_and_before_the_window_comes()
    {
        var run = TrophyTournamentManager.Instance;
        _game.Choose();
        Win();
        _game.Await(() => _game.Top == "EpisodeScreen");
        _game.Run(2);
        Assert.Equal(Trophy.None, run.CupOnFrame);
        _game.Await(() => run.CupOnFrame == Trophy.Bronze);
        _game.Run(1.5);
        Assert.Equal(("EpisodeScreen", 0), (_game.Top, run.TrophyStatusCount));
        Assert.Single(Lesson.All<TrophySwitch>(StackManager.Instance.PeekScreen()!.Object));

        foreach (var isWon in (bool[])[true, false])
        {
            run.NoteStart(level: 12);
            run.NoteResult(level: 12, isWon);
        }

        Assert.Equal(1, TrophyTournamentManager.GetTrophyStatus());
    }

    [Theory]
    [InlineData(41, 0)]
    [InlineData(40, 1)]
    public void Killing_the_game_breaks_the_streak_in_the_newest_level_only(int level, int streak)
    {
        _game.Choose();
        Win();
        _game.Answer("Trophy_Reward", "Great");
        _game.Await("BoostScreen");
        UserProfile.CurrentLevel = level;
        _game.Play();
        _game.Kill();
        Assert.Equal((true, streak),
            (TrophyTournamentManager.Instance.IsTrophyRunning, TrophyTournamentManager.GetTrophyStatus()));
    }

    [Fact]
    public void The_window_can_take_itself_away_and_lead_to_the_newest_level()
    {
        _game.Await("EpisodeScreen");
        UserProfile.CurrentLevel = 7;
        StackManager.Instance.SpawnUIScreen<TrophyTournamentScreen>(Window, window => window.IsTrophyBtnPressed = true)!
            .TrophyProgressRemoveScreen();
        _game.Run(0.4);
        Assert.Equal(Window, _game.Top);
        _game.Run(0.2);
        Assert.Equal((false, 40), (_game.Top == Window, UserProfile.CurrentLevel));
    }

    private void Win()
    {
        _game.Win();
        _game.Answer("LevelComplete", "Next");
    }
}
