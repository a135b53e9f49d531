using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Workbench.Live.Rules;

/// <summary>
/// Nobody is stuck: within 30 s something that the player does has an effect, and the map can be reached.
/// </summary>
internal sealed class Patience(Computer computer)
{
    private const double Bored = 12;
    private const double Stuck = 30;
    private const int MostTries = 300;

    private (GameHost?, Window?, int Moves, int Score, bool IsBuying) _sight;
    private double _since;

    private static Window? Top => StackManager.Instance.PeekScreen();

    /// <summary>Nothing has happened for so long that it is time to try everything.</summary>
    public bool IsWornOut()
    {
        Check(tries: 0);
        if (computer.Host.Clock.Game - _since < Bored)
            return false;
        if (Top is GamePlayUI { Level: { Input.IsOpen: true } level }
            && !level.Grid.UsableCells.Any(MatchIndicator.IsMove))
            throw new BrokenRule("stuck", $"level {level.Number} waits for a move and has none");
        return true;
    }

    /// <param name="tries">Taps and keys that were spent on the way to the map.</param>
    public void Check(int tries)
    {
        var (host, level) = (computer.Host, (Top as GamePlayUI)?.Level);
        var isBuying = InAppDataManager.Instance.IsBuying;
        var sight = (host, Top, level?.MovesMade ?? 0, level?.Score.LevelScore ?? 0, isBuying);
        if (sight != _sight)
            (_sight, _since) = (sight, host.Clock.Game);
        if (host.Clock.Game - _since > Stuck)
            throw new BrokenRule("stuck", $"for {Stuck} s nothing had any effect in {Top?.Name}");
        if (tries > MostTries)
            throw new BrokenRule("stuck", $"no way leads from {Top?.Name} to the map");
    }
}
