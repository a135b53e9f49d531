using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>Takes the finished objects of one kind off the board, in the order in which they were finished.</summary>
internal sealed class LeavingCrew<T> : LoadedCrew<T>
    where T : BigObject
{
    protected override IEnumerator<Wait> Fire(List<T> loaded)
    {
        for (var i = 0; i < loaded.Count; i++)
        {
            var leaving = Level.Run(loaded[i].Leave());
            if (!loaded[i].LeavesWithOthers || i == loaded.Count - 1)
                yield return Wait.For(leaving);
        }
    }
}
