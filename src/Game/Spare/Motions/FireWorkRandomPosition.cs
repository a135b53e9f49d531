/*
 * Draws a random child from a list of unlit fireworks on each Beat tick and runs Light on it,
 * which keeps that child off the list for one second so that it can't be drawn twice in that time.
 */
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>
/// Lights the children of its object by chance, one every 0.4 s. Each may be lit again a second later.
/// </summary>
public sealed class FireWorkRandomPosition() : Beat(0.2, 0.4)
{
    private readonly List<GameObject> _inactive = [];

    protected override void OnShow()
    {
        _inactive.Clear();
        _inactive.AddRange(Object.Children.OfType<GameObject>());
        _inactive.ForEach(firework => firework.IsOn = false);
        base.OnShow();
        if (!Host.Sound.AreEffectsOn)
            return;
        Sound.Clip = Host.Sound.Find("fireWorkSound");
        Sound.Play();
    }

    protected override void OnHide()
    {
        base.OnHide();
        foreach (var firework in Object.Children)
            firework.IsOn = false;
    }

    protected override void Tick()
    {
        // With two children, the ticks at 0.2 and 0.6 s empty the list and the one at 1.0 s lights
        // nothing, as the first child returns at 1.2 s.
        if (_inactive.Count > 0)
            Run(Light(Host.Effects.Pick(_inactive)));
    }

    private IEnumerator<Wait> Light(GameObject firework)
    {
        _inactive.Remove(firework);
        firework.IsOn = true;
        (firework as SprayObject)?.Restart();
        yield return Wait.Seconds(1);
        _inactive.Add(firework);
    }
}
