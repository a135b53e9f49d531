using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Sweets;

/// <summary>Locks, which the lock sweets of their colour open. Like those they have no code.</summary>
internal sealed class LockKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("lock")];

    public override IEnumerable<(string, EffectKind)> Effects => Sprays.InColours(
        "lock_blast_?", hue => new(0.9, Sprays.Flash(2, hue), Sprays.Drops(8, hue, 3.4f), Sprays.Dust("#FFF0D8")));

    public override Element Make(Origin origin) =>
        new SweetLock(origin) { Colour = origin.Level.Host.Rules.Pick(origin.Level.Colours.ColorComb) };
}
