using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Pizzas;

/// <summary>Clears the empty plates away, one after the other.</summary>
internal sealed class PizzaCrew : LoadedCrew<Pizza>
{
    protected override IEnumerator<Wait> Fire(List<Pizza> loaded)
    {
        foreach (var pizza in loaded)
        {
            Level.Changes.Remove(pizza);
            yield return Wait.Seconds(0.5);
        }
    }
}
