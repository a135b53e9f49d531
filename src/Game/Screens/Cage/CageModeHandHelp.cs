using System.Numerics;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Game.Screens.Cage;

/// <summary>A hand that taps and goes: twice when it first shows, once each later time.</summary>
internal sealed class CageModeHandHelp : Component
{
    public int Taps { get; private set; }

    protected override void OnShow() => Run(StarthandAnimation());

    private IEnumerator<Wait> StarthandAnimation()
    {
        do
        {
            Taps++;
            yield return Wait.Seconds(2);
            Object.Scale = new(0.85f);
            yield return Wait.Seconds(0.3);
            Object.Scale = Vector2.One;
        }
        while (Taps < 2);
        Object.IsOn = false;
    }
}
