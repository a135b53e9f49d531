/*
 * Gathers the window samples and brings the running game to where one of them can open. Show
 * readies the profile through SamplePlayer, drives the host to the sample's stage with Arrive or
 * Play, and ends in Open, which works alone when the stage already stands. Arrive and Play both
 * finish with Uncover, so that the sample's window opens directly over the stage's own screen.
 */
using Marrowbloom.Board;
using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.MainMenu;

namespace Marrowbloom.Game.Start.Samples;

/// <summary>Plays a prepared game to where a <see cref="WindowSample"/> belongs, and opens it there.</summary>
internal static class SampleShow
{
    private const int Coins = 240;
    /// <summary>
    /// Serves twice: as the number of turns played for a stage in mid-level, and as the extra moves
    /// given when a game that must be won runs out.
    /// </summary>
    private const int FirstMoves = 4;
    /// <summary>
    /// Bounds the loop in Play, which would otherwise go on for as long as a level has no outcome.
    /// </summary>
    private const int MostMoves = 300;
    private const double ArrivalTime = 4;

    // nobody watches the way there
    private const double Stride = 0.05;

    private static StackManager Stack => StackManager.Instance;

    /// <summary>At least one for each window of the running game.</summary>
    public static IReadOnlyList<WindowSample> All()
    {
        var own = Areas.All(keys: null).Where(area => area.IsOn).SelectMany(area => area.Samples)
            .Append(BusyMap.Sample)
            .ToLookup(sample => sample.ScreenName);
        // A lookup answers an unknown name with an empty sequence, so a window without a sample
        // gets a plain one. Samples whose window isn't registered drop out, because the walk is
        // over the stack's names.
        return [.. Stack.Names.SelectMany(name => own[name].DefaultIfEmpty(new WindowSample(name)))];
    }

    /// <summary>Sets the stage and opens the window, which has all of its coming in before it.</summary>
    public static Window Show(GameHost host, WindowSample sample)
    {
        SamplePlayer.Reach(sample.Reached);
        UserProfile.AddCoins(Coins, shouldUpdateAWS: false, CoinType.Free);
        switch (sample.Stage)
        {
            case SampleStage.Menu:
                Arrive(host, MainScene.ScreenName);
                break;
            case SampleStage.Map:
                Arrive(host, EpisodeScreen.ScreenName);
                break;
            case not SampleStage.Empty:
                Play(host, sample.Stage);
                break;
        }

        return Open(sample);
    }

    /// <summary>Opens the window over whatever is there.</summary>
    public static Window Open(WindowSample sample)
    {
        sample.Before?.Invoke();
        return Stack.SpawnUIScreen(sample.ScreenName, prepare: sample.Prepare)!;
    }

    private static void Arrive(GameHost host, string screenName)
    {
        var screen = Stack.SpawnUIScreen(screenName)!;
        host.Run(ArrivalTime, Stride);
        Uncover(host, screen);
    }

    private static void Play(GameHost host, SampleStage stage)
    {
        var screen = Stack.SpawnUIScreen<GamePlayUI>()!;
        var level = screen.Level ?? throw new InvalidOperationException("the sample's level can't be opened");
        HeadlessPlayer player = stage == SampleStage.OutOfMoves ? new RandomPlayer() : new CarefulPlayer();
        // AwaitTurn stands before the count, so the last move also settles: with FirstMoves at 4,
        // a fifth call waits for the fourth move, then 0 ends the loop. A turn without a choice
        // uses up the count too.
        for (var moves = stage == SampleStage.Level ? FirstMoves : MostMoves; AwaitTurn() && moves > 0; moves--)
        {
            if (player.Choose(level) is { } cell)
                level.Input.Tap(cell);
            host.Run(Stride, Stride);
        }

        host.Run(1, Stride);
        Uncover(host, screen);

        bool AwaitTurn()
        {
            host.RunUntil(() => level.Input.IsOpen || level.Outcome is not null);
            // Only a game that must be won goes on after running out of moves; for the others, an
            // outcome ends the loop.
            if (stage != SampleStage.Won || level.Outcome != LevelOutcome.OutOfMoves)
                return level.Outcome is null;
            Uncover(host, screen);
            LevelFlow.Running!.GoOn(FirstMoves, delay: 0);
            return host.RunUntil(() => level.Input.IsOpen);
        }
    }

    // what has opened by itself on the way; taken away, it lets nothing follow
    private static void Uncover(GameHost host, Window screen)
    {
        while (Stack.PeekScreen() is { } top && top != screen)
            Stack.Take(top);
        host.Run(1, Stride);
    }
}
