using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.TinMachines;

/// <summary>Lets the loaded tin machines shoot together, unless the level is won.</summary>
internal sealed class TinMachineCrew : LoadedCrew<TinMachine>
{
    protected override IEnumerator<Wait> Fire(List<TinMachine> loaded)
    {
        if (Level.GameComplete || Level.AskedOnce)
            yield break;
        loaded.ForEach(machine => machine.Shoot());
        yield return Wait.Seconds(1.85);
    }
}
