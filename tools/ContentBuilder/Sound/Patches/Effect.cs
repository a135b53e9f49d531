namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>An effect with its names and takes. Its file is called after the first name.</summary>
internal sealed class Effect(IReadOnlyList<string> names)
{
    public IReadOnlyList<string> Names { get; } = names;

    public List<EffectTake> Takes { get; } = [];

    /// <summary>Whether its takes are variants of one another, not steps of a run.</summary>
    public bool Varies { get; init; }
}
