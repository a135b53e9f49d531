namespace Marrowbloom.Workbench.Live;

/// <summary>Ends whatever the player was doing: the game is gone.</summary>
internal sealed class GameKilled : Exception;
