using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.ColourRockets;

/// <summary>Fires the rockets whose fuse has burnt down, all at once, when a move closes.</summary>
internal sealed class ColourRocketCrew : LoadedCrew<ColourRocket>
{
    private const double Beat = 0.04;
    private const double WholeTime = 1.05;

    // one task paints all lines, so that where two cross the same one wins at every frame rate
    protected override IEnumerator<Wait> Fire(List<ColourRocket> loaded)
    {
        loaded.ForEach(rocket => rocket.Launch());
        var lines = loaded.ConvertAll(PlainCellsBefore);
        var longest = lines.Max(line => line.Count);
        for (var step = 0; step < longest; step++)
        {
            for (var i = 0; i < lines.Count; i++)
            {
                if (step < lines[i].Count)
                    Level.Changes.ChangeCandyColor(lines[i][step], loaded[i].Colour);
            }

            Level.View.BadgesChanged();
            yield return Wait.Seconds(Beat);
        }

        yield return Wait.Seconds(WholeTime - longest * Beat);
    }

    private static List<BlockManager> PlainCellsBefore(ColourRocket rocket)
    {
        var line = new List<BlockManager>();
        for (var cell = rocket.Cell[rocket.Way]; cell is not null; cell = cell[rocket.Way])
        {
            if (Targets.IsPlain(cell))
                line.Add(cell);
        }

        return line;
    }
}
