namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>An effect with its names and takes. Its file is called after the first name.</summary>
internal sealed class Effect(IReadOnlyList<string> names, string family)
{
    public IReadOnlyList<string> Names { get; } = names;

    public string Family { get; } = family;

    public List<EffectTake> Takes { get; } = [];
}
