using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board;

/// <summary>
/// Plays whole levels without a window, as fast as the rules allow: for replays, for trying levels out and for tests.
/// It runs the game's own code on a host of its own; make one for each thread and use it for many levels.
/// </summary>
public sealed class LevelPlayer
{
    private readonly GameHost _host = new();
    private readonly double _step;

    /// <param name="step">Seconds a step; nothing that a level decides depends on it.</param>
    public LevelPlayer(double step = GameHost.LongestStep) => _step = step;

    /// <summary>How long the last game ran in game time, without any time to think.</summary>
    public double Seconds { get; private set; }

    /// <summary>Plays a level to its end.</summary>
    /// <param name="document">The level.</param>
    /// <param name="seed">Decides all chance.</param>
    /// <param name="choose">Names the next cell to tap, or nothing to leave the level.</param>
    /// <param name="number">The level's number: the end bonus depends on it.</param>
    public LevelReport Play(LevelDocument document, ulong seed, Func<GamePlay, CellPlace?> choose, int number = 1)
    {
        var start = _host.Clock.Game;
        var level = Open(document, seed, number);
        try
        {
            while (level.Outcome is null && choose(level) is { } place)
            {
                level.Input.Tap(place);
                Rest(level);
            }

            Seconds = _host.Clock.Game - start;
            return Report(level);
        }
        finally
        {
            level.Object.Destroy();
        }
    }

    /// <summary>Opens a level and lets it come to rest: the player is on.</summary>
    internal GamePlay Open(LevelDocument document, ulong seed, int number = 1)
    {
        _host.Step();  // makes it this thread's host again
        var level = new GameObject(_host.Root, "Level").Add(new GamePlay(document, seed) { Number = number });
        level.SetGamePlay();
        Rest(level);
        return level;
    }

    /// <summary>Runs until the player may tap again or the level has ended.</summary>
    internal void Rest(GamePlay level)
    {
        if (!_host.RunUntil(() => level.Outcome is not null || level.TakesTaps, atMost: 600, _step))
            throw new InvalidOperationException($"the level of seed {level.Seed} does not come to rest");
    }

    private static LevelReport Report(GamePlay level) => new(
        level.Outcome, level.MovesMade, level.MoveCount, level.Score.LevelScore, level.Score.StarsInLevel,
        level.Shuffle.Rescues, level.StateHash, level.Bonus.ScoreBefore, level.ExtraMoves.Given);
}
