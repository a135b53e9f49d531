using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.App.Frame;

/// <summary>How the game's picture stands. The window's shape decides; steps that must not turn lock it.</summary>
public static class OrientationDetector
{
    public static Orientation CurrentOrientation => GameHost.Current.View.Orientation;

    public static void LockOrientation() => GameHost.Current.View.IsLocked = true;

    public static void UnlockOrientation() => GameHost.Current.View.IsLocked = false;
}
