using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>One take of an effect.</summary>
/// <param name="Patch">What sounds.</param>
/// <param name="Loudness">In dB, its family's and its own together.</param>
/// <param name="Loop">Seconds after which it begins anew; 0 for a sound that ends.</param>
/// <param name="Line">Where it stands in the source.</param>
internal sealed record EffectTake(Patch Patch, double Loudness, double Loop, int Line)
{
    public string Recipe => FormattableString.Invariant($"{Patch.Recipe} {Loudness} {Loop}");

    public Wave Render()
    {
        var mix = new Mix();
        Patch.Play(mix, new Placement());
        return Finish.Effect(mix, Loudness, Loop > 0 ? (int)Math.Round(Loop * Wave.Rate) : null);
    }
}
