using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>Where a take stands in its source, and how to make it.</summary>
internal sealed record SoundTakeSource(int Line, Func<Wave> Render);
