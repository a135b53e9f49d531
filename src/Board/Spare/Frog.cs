using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Spare;

/// <summary>A frog that hops on the spot and puffs itself up, each when it is told to.</summary>
internal sealed class Frog(GameObject parent) : Ornament(parent)
{
    private const float HopTime = 0.5f;

    private double _hopped = -HopTime;
    private double _puffed = -HopTime;

    public bool JumpAnimationRunning { get; private set; }

    public void StartJumpAnimation()
    {
        JumpAnimationRunning = true;
        StartJumpContinueAnimation();
    }

    public void StartJumpContinueAnimation() => _hopped = Now;

    /// <summary>After so long it lands with a last puff, and half a second later the jump is over.</summary>
    public void StartJumpOverAnimation(double delay)
    {
        Timers.After(delay, StartFaceAnimation);
        Timers.After(delay + HopTime, () => JumpAnimationRunning = false);
    }

    public void StartFaceAnimation() => _puffed = Now;

    protected override void Draw(Painter painter) =>
        Part(painter, "blocks/frog", new(0, 0.5f * Swell(_hopped)), 1 + 0.15f * Swell(_puffed));

    private float Swell(double since) => MathF.Sin(Math.Min(1, (float)(Now - since) / HopTime) * MathF.PI);
}
