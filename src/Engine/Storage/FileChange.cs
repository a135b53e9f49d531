namespace Marrowbloom.Engine.Storage;

/// <summary>A save that waits for the disk.</summary>
/// <param name="Name">The file's path within the data folder.</param>
/// <param name="Snapshot">Writes its text; none: the file is to be deleted.</param>
/// <param name="IsBound">Reaches the disk only together with all other bound changes.</param>
internal sealed record FileChange(string Name, Action<TextWriter>? Snapshot, bool IsBound = false);
