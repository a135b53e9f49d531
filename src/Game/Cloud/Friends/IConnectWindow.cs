namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>
/// The window in which the player logs in to the friends' network, or is told why that can't be done.
/// </summary>
public interface IConnectWindow
{
    /// <summary>Called when the player has logged in there and has closed it.</summary>
    Action? Connected { set; }
}
