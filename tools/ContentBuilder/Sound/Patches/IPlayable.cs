using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>Something that sounds: one layer, or a patch of many parts.</summary>
internal interface IPlayable
{
    /// <summary>Whether its length follows the note that a score holds.</summary>
    bool IsHeld { get; }

    void Play(Mix mix, in Placement at);
}
