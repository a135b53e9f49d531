using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>Parts that sound together.</summary>
internal sealed class Patch(IReadOnlyList<Part> parts) : IPlayable
{
    public bool IsHeld { get; } = parts.Any(part => part.IsHeld);

    public void Play(Mix mix, in Placement at)
    {
        foreach (var part in parts) part.Play(mix, at);
    }
}
