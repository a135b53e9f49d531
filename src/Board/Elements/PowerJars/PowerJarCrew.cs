using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.PowerJars;

/// <summary>
/// Lets the powers of broken jars fly once the board has settled, so that none lands on a piece that is being cleared.
/// </summary>
internal sealed class PowerJarCrew : LoadedCrew<PowerJar>
{
    protected override IEnumerator<Wait> Fire(List<PowerJar> loaded)
    {
        loaded.ForEach(jar => jar.Throw());
        if (Level.Throws.Land() is { } landing)
            yield return Wait.For(landing);
    }
}
