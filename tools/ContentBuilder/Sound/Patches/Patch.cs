using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>Parts that sound together.</summary>
internal sealed class Patch(IReadOnlyList<Part> parts, string recipe) : IPlayable
{
    /// <summary>Differs as soon as its line does, or that of any patch within it.</summary>
    public string Recipe { get; } = recipe;

    public bool IsHeld { get; } = parts.Any(part => part.IsHeld);

    public void Play(Mix mix, in Placement at)
    {
        foreach (var part in parts)
            part.Play(mix, at);
    }
}
