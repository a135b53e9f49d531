using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Ingredients;

/// <summary>Lets ingredients leave the board when they have come to rest on one of the level's exits.</summary>
internal sealed class IngredientCrew : Crew
{
    // the end of its fall, a hop on the spot and the flight to the goal
    private const double LeavingTime = 1.7;

    private readonly List<int> _pictures = [];
    private readonly List<int> _glasses = [];
    private double _lastLands;
    private double _collectsUntil;

    /// <summary>One is on its way to the goal.</summary>
    public bool IsCollecting => Level.Host.Clock.Game < _collectsUntil;

    private BlockManager[] Exits => field ??=
        [.. Level.Document.Plan<IngredientPlan>()?.Exits.Select(place => Level.Grid[place]) ?? []];

    /// <summary>Ingredients take turns: no picture comes twice before all have come.</summary>
    public int NextPicture() => Next(_pictures, 11);

    public int NextGlass() => Next(_glasses, 5);

    /// <summary>Collects what has arrived, one after the other; nothing to wait for when nothing has.</summary>
    public IEnumerator<Wait>? Collect() => Array.Exists(Exits, HasArrived) ? CollectAll() : null;

    /// <summary>
    /// The last one is seen to land before its goal is ticked off; else there is nothing to wait for.
    /// </summary>
    public IEnumerator<Wait>? Land() => Level.Host.Clock.Game < _lastLands ? AwaitLanding() : null;

    public override double Worth(BlockManager cell)
    {
        if (!Level.Goals.Wants(IngredientKind.Asked))
            return 0;
        for (var above = cell[Direction.Up]; above is not null; above = above[Direction.Up])
        {
            if (above.Piece?.Element is Ingredient or EmptyGlass)
                return 2.5;
        }

        return 0;
    }

    private static bool HasArrived(BlockManager exit) => exit.Element is Ingredient;

    private int Next(List<int> left, int all)
    {
        if (left.Count == 0)
            left.AddRange(Enumerable.Range(1, all));
        var picture = Level.Host.Effects.Pick(left);
        left.Remove(picture);
        return picture;
    }

    private IEnumerator<Wait> AwaitLanding()
    {
        yield return Wait.Seconds(_lastLands - Level.Host.Clock.Game);
    }

    private IEnumerator<Wait> CollectAll()
    {
        foreach (var exit in Exits)
        {
            if (exit.Element is not Ingredient ingredient)
                continue;
            if (Level.Goals.Left(IngredientKind.Asked) == 1)
                _lastLands = Level.Host.Clock.Game + LeavingTime;
            _collectsUntil = Level.Host.Clock.Game + LeavingTime;
            ingredient.Leave();
            yield return Wait.Seconds(0.65);
        }
    }
}
