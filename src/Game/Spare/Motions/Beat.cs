using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Does something at a steady pace by the clock while its object shows, whatever the frame rate.</summary>
public abstract class Beat(double first, double seconds) : Component
{
    /// <summary>The pace of what moves without steps.</summary>
    protected const double Frame = 1.0 / 60;

    protected abstract void Tick();

    protected override void OnShow() => Every(first, seconds, Tick, nameof(Tick));

    protected override void OnHide() => Cancel(nameof(Tick));
}
