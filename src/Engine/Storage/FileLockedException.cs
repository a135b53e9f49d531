namespace Marrowbloom.Engine.Storage;

/// <summary>
/// A player file is there but can't be opened. No part of the game absorbs this: playing on would begin a new profile
/// over the player's own, so the program says it and ends.
/// </summary>
public sealed class FileLockedException(string name, Exception cause)
    : Exception($"The saved game can't be opened just now ({name}: {cause.Message}) Nothing was changed.", cause);
