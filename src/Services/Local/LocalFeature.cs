using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Services.Local;

/// <summary>
/// All that one feature adds to the local side, in a folder of its own and with one row in
/// <see cref="LocalSide"/>'s list. Its seeds and objects need no code: they are files below content/local.
/// </summary>
internal abstract class LocalFeature
{
    /// <summary>How the workbench and the tests show its windows.</summary>
    public virtual IEnumerable<WindowSample> Samples => [];

    /// <summary>Adds keepers, sites and ports, as the game begins: nothing here may wait for the disk.</summary>
    public abstract void Join(LocalSide side);

    public virtual void AddWindows(StackManager stack)
    {
    }
}
