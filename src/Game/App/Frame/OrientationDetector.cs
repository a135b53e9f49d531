using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.App.Frame;

/// <summary>How the game's picture stands. The window's shape decides; steps that must not turn lock it.</summary>
public static class OrientationDetector
{
    public static Orientation CurrentOrientation => GameHost.Current.View.Orientation;

    /// <summary>0: ordinary, 1: the long side is more than 1.8 times the short one, 2: twice and more.</summary>
    public static int ExtraTallResolution
    {
        get
        {
            var size = GameHost.Current.View.Picture.Size;
            var ratio = MathF.Max(size.X, size.Y) / MathF.Min(size.X, size.Y);
            return ratio >= 2 ? 2 : ratio > 1.8f ? 1 : 0;
        }
    }

    public static void LockOrientation() => GameHost.Current.View.IsLocked = true;

    public static void UnlockOrientation() => GameHost.Current.View.IsLocked = false;
}
