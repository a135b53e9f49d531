using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.HoneyBees;

/// <summary>Lets the bees that took their last hit fly out together.</summary>
internal sealed class HoneyBeeCrew : LoadedCrew<HoneyBee>
{
    protected override IEnumerator<Wait> Fire(List<HoneyBee> loaded)
    {
        var hasFlown = false;
        foreach (var bee in loaded)
            hasFlown |= bee.FlyOut();
        if (hasFlown)
            yield return Wait.Seconds(HoneyBee.WholeTime);
    }
}
