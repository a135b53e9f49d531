using System.Diagnostics;
using System.Numerics;

namespace Marrowbloom.Window.Tests;

/// <summary>
/// Plays level 1 from its picture: large groups first, and of those the yellow and red ones that it asks for.
/// </summary>
internal sealed class BoardReader(PublishedGame game, Vector2[] cells)
{
    // seconds that the picture stands still: until it is clicked, and until the next best group is tried
    private const double Rest = 0.5;
    private const double Patience = 6;

    private const int Glances = 12;

    private readonly float _pitch = cells.Skip(1).Min(cell => Vector2.Distance(cell, cells[0]));
    private readonly Stopwatch _still = new();
    private readonly Stopwatch _covered = new();
    private Hue[] _pieces = [];
    private int _clicks;

    /// <summary>A window has stayed in front of the board: the moves have run out.</summary>
    public bool IsLost => _covered.Elapsed.TotalSeconds > 3 * Patience;

    /// <summary>Where to click; nowhere while the pieces move.</summary>
    public Vector2? Choose()
    {
        // one piece may be under the tutorial's hand
        var pieces = Look();
        if (_pieces.Length == 0 || pieces.Where((hue, i) => hue != _pieces[i]).Count() > 1)
        {
            (_pieces, _clicks) = (pieces, 0);
            _still.Restart();
        }

        // what moves in a window starts the rest anew, but not this
        if (pieces.Count(hue => hue == Hue.Cream) > cells.Length / 4)
        {
            _covered.Start();
            return null;
        }

        _covered.Reset();
        var seconds = _still.Elapsed.TotalSeconds;
        if (seconds < Rest * (_clicks + 1))
            return null;
        _clicks++;
        var groups = Enumerable.Range(0, cells.Length).Select(GroupOf).DistinctBy(group => group.Min())
            .OrderByDescending(Worth).ToList();
        return cells[groups[(int)(seconds / Patience) % groups.Count][0]];
    }

    // on a ring, for in its middle a piece shows the power that it would make
    private Hue[] Look()
    {
        var ring = Enumerable.Range(0, Glances).Select(i => MathF.SinCos(MathF.Tau * i / Glances))
            .Select(turn => new Vector2(turn.Cos, turn.Sin) * _pitch * 0.26f);
        return [.. game.HuesAt([.. cells.SelectMany(cell => ring.Select(offset => cell + offset))]).Chunk(Glances)
            .Select(hues => hues.CountBy(hue => hue).MaxBy(count => count.Value * (IsPiece(count.Key) ? 3 : 1)).Key)];
    }

    private static bool IsPiece(Hue hue) => hue is Hue.Yellow or Hue.Red or Hue.Blue;

    private int Worth(List<int> group) => (group.Count - 1) * _pieces[group[0]] switch
    {
        Hue.Yellow or Hue.Red => 2,
        Hue.Blue => 1,
        _ => 0,
    };

    private List<int> GroupOf(int first)
    {
        List<int> group = [first];
        for (var i = 0; i < group.Count; i++)
        {
            var place = cells[group[i]];
            group.AddRange([.. Enumerable.Range(0, cells.Length).Except(group).Where(other =>
                _pieces[other] == _pieces[first] && Vector2.Distance(cells[other], place) < _pitch * 1.2f)]);
        }

        return group;
    }
}
