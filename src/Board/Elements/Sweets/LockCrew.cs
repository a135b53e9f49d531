using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Sweets;

/// <summary>Gives each lock sweet to the lock of its colour that wants fewest, and lets the open ones burst.</summary>
internal sealed class LockCrew : LoadedCrew<SweetLock>
{
    public void Unlock(PieceColour colour)
    {
        var locks = Level.Elements.Of<SweetLock>().Where(one => one.Colour == colour && one.Left > 0);
        if (locks.MinBy(one => one.Left) is not { } nearest)
            return;
        nearest.CountDown();
        if (nearest.Left == 0)
            Load(nearest);
    }

    protected override IEnumerator<Wait> Fire(List<SweetLock> loaded)
    {
        loaded.ForEach(Level.Changes.Remove);
        yield break;
    }
}
