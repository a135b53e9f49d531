using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Bosses;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Turn;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials;

namespace Marrowbloom.Workbench.Shot;

/// <summary>Opens a level as the game does and plays the first taps.</summary>
internal static class LevelStage
{
    /// <summary>A level like most, to be measured.</summary>
    public const int Usual = 12;

    /// <summary>A level without a tutorial, whose place a file takes.</summary>
    public const int Untaught = 28;

    private const double LongestMove = 30;
    private const double FallTime = 0.4;
    private const double ReadingTime = 1.5;
    private const int Held = 3;

    private static GamePlay? Level => (StackManager.Instance.Find("GamePlay") as GamePlayUI)?.Level;

    private static Tutorial? Lesson => Level?.Object.Get<Tutorial>();

    private static bool IsDialogOpen => StackManager.Instance.PeekScreen() is HelpDiloguePopup;

    public static GamePlayUI Open(int number, LevelDocument? trial = null)
    {
        UserProfile.CurrentLevel = number;
        var opened = StackManager.Instance.SpawnUIScreen<GamePlayUI>(screen => screen.Trial = trial);
        return Level is null ? throw new UsageException($"level {number} can't be opened") : opened!;
    }

    /// <summary>Taps cells, each as "row,column", and ends as soon as the last tap is made. A word arms that power of
    /// the panel, as in "Hammer 3,4"; "3,4=Bomb" puts a power on a cell. Without taps it ends when the board is the
    /// player's.</summary>
    public static void Play(GameHost host, string taps)
    {
        Await(host);
        foreach (var tap in taps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Await(host);
            if (char.IsLetter(tap[0]) && Enum.TryParse<PanelPower>(tap, ignoreCase: true, out var power))
            {
                var stock = (int)InGamePowers.StockOf(power);
                ProfilePreferences.PowerStatus(stock).Value = true;
                UserProfile.SetPowerCount(stock, Held, isPowerUsed: false);
                Level!.PanelPowers.TriggerSelectedPower(power);
                continue;
            }

            if (tap == "BossAttack" && Level!.Elements.FindCrew(typeof(BossCrew)) is BossCrew boss)
            {
                boss.BossThrowCrystlePowerFlag = true;
                continue;
            }

            var parts = tap.Split('=');
            var (row, column) = Arguments.Pair(parts[0], ',');
            var place = new CellPlace(row, column);
            if (parts.Length == 1)
                Touch(host, place);
            else if (Enum.TryParse<PowerKind>(parts[1], ignoreCase: true, out var kind))
                Level!.Powers.AddPowerEffectToCandy(Level.Grid[place]!, kind);
            else if (Catalogue.Forms.FirstOrDefault(form => form.Word == parts[1]) is { } form)
                Level!.Changes.Put(Level.Grid[place], form);
            else
                throw new UsageException($"there is no power or element '{parts[1]}'");
        }
    }

    /// <summary>Has the careful player make some moves, after those that a tutorial asks for.</summary>
    public static void PlayOn(GameHost host, int moves)
    {
        var player = new CarefulPlayer();
        for (var i = 0; i < moves; i++)
        {
            Await(host);
            if (Level is null or { Outcome: not null })
                return;
            if (Level.PanelPowers is { Lent: { } power, Armed: null })
                Level.PanelPowers.TriggerSelectedPower(power);
            else if ((Lesson?.Pointed?.Place ?? player.Choose(Level)) is { } place)
                Touch(host, place);
        }
    }

    /// <summary>Does what the level's tutorial asks until this step is shown, or the tutorial is over.</summary>
    public static void FollowLesson(GameHost host, int step)
    {
        while (true)
        {
            host.RunUntil(() => Level!.Input.IsOpen || IsDialogOpen, LongestMove);
            host.Run(ReadingTime);
            if (Lesson is null || Lesson.Step >= step)
                return;
            if (IsDialogOpen)
                host.Back();
            else
                PlayOn(host, 1);
            host.Run(FallTime);
        }
    }

    // as a finger does, so that all answers to it are seen and heard; it taps what it sees, so all has to lie still
    private static void Touch(GameHost host, CellPlace place)
    {
        host.Run(FallTime);
        var board = ((ITutorialStage)StackManager.Instance.Find("GamePlay")!).Board.Object;
        var pixels = host.View.ToPixels(board.ToWorld(Level!.Grid.PlaceOf(Level.Grid[place]!)));
        host.Tap(pixels.X, pixels.Y);
    }

    private static void Await(GameHost host)
    {
        if (!host.RunUntil(() => Level is null or { TakesTaps: true } or { Outcome: not null }, LongestMove))
            throw new UsageException("the board does not come to rest");
    }
}
