using Marrowbloom.Engine.Drawing;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Services.Local;

/// <summary>
/// Base of the windows that stand in for those of a real service. Like them it lies above all that the game shows and
/// takes taps whoever holds the input gate.
/// </summary>
internal abstract class StandInWindow : Window
{
    public override bool IgnoresGate => true;

    protected override void OnOpening() => (Object.Layer, Object.Order) = (Layer.Loading, short.MaxValue);

    // One that comes late may meet the game on its way to another screen. Hidden below that it would never answer.
    protected override void OnShown() => Listen(StackManager.Instance.OnScreenStatusUpdatedEvent, status =>
    {
        if (status is (true, { IsScreen: true } and not StandInWindow))
            Close();
    });
}
