using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Juicers;

/// <summary>Gives the empty glasses, row by row, to the loaded juicers. One that gets none keeps its turn.</summary>
internal sealed class JuicerCrew : Crew
{
    private readonly Queue<Juicer> _loaded = [];

    public void Load(Juicer juicer) => _loaded.Enqueue(juicer);

    /// <summary>The step: nothing to wait for when none pours.</summary>
    public IEnumerator<Wait>? Pour()
    {
        var waiting = _loaded.Count;
        foreach (var cell in Level.Grid.UsableCells)
        {
            if (_loaded.Count == 0)
                break;
            if (cell.Piece?.Element is EmptyGlass)
                _loaded.Dequeue().Pour(cell);
        }

        return _loaded.Count < waiting ? AwaitJuice() : null;
    }

    public override void Hash(ref StateHash hash)
    {
        foreach (var juicer in _loaded)
            hash.Add(juicer.Cell.Index);
    }

    private static IEnumerator<Wait> AwaitJuice()
    {
        yield return Wait.Seconds(1.5);
    }
}
