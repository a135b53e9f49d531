namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>The small sign that tells of a sync without being in the player's way.</summary>
public enum SyncIcon
{
    None,
    Running,
    Success,
    Failure,
}
