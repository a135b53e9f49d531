using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.App.Input;

/// <summary>What every button asks before it acts: the running game's input gate.</summary>
public static class InputController
{
    public static bool CanInput => GameHost.Current.Gate.IsOpen;

    /// <summary>Closes the gate for so many real seconds. The newest call counts, even if it ends earlier.</summary>
    public static void DisableInputForDelay(double seconds) => GameHost.Current.Gate.Block(seconds);

    /// <summary>Closes the gate until the hold is stopped or its owner hides.</summary>
    public static GateHold DisableInput(WorkOwner owner) => GameHost.Current.Gate.Hold(owner);
}
