using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.App.Outside;

/// <summary>
/// What can answer the ports. The program, the workbench or a test provides it to the host before the game begins; a
/// host without it runs as <see cref="ServiceSide.None"/>.
/// </summary>
public interface IServices
{
    /// <summary>Called once, on the game's thread; it must not wait for a disk or a network.</summary>
    /// <param name="side">The side that the settings name.</param>
    /// <param name="owner">Lives as long as the game: for the side's timers and windows.</param>
    Ports Open(ServiceSide side, GameObject owner);
}
