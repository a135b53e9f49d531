using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>Where a take stands in its source, all that shapes it, and how to make it.</summary>
internal sealed record SoundTakeSource(int Line, string Recipe, Func<Wave> Render);
