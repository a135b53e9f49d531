namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>A patch or score that can't be read. Whoever knows the line reports it.</summary>
internal sealed class SourceException(string message) : Exception(message);
