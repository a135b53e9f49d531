namespace Marrowbloom.Engine.Sound;

/// <summary>One recording of a clip: its file below the content folder and its length in seconds.</summary>
public sealed record SoundTake(string File, double Length);
