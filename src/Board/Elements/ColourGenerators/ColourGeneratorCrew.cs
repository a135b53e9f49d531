using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.ColourGenerators;

/// <summary>Lets the generators that the tapped group has touched pour, one after the other.</summary>
internal sealed class ColourGeneratorCrew : LoadedCrew<ColourGenerator>
{
    protected override IEnumerator<Wait> Fire(List<ColourGenerator> loaded)
    {
        if (Level.Move.Passes > 1)
            yield break;
        foreach (var generator in loaded)
        {
            generator.Pour();
            yield return Wait.Seconds(1.2);
        }
    }
}
