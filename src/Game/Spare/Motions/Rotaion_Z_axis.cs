namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Turns its object by so many degrees, 60 times a second.</summary>
public sealed class Rotaion_Z_axis(float inRotate) : Beat(Frame, Frame)
{
    protected override void Tick() => Object.Turn = (Object.Turn + inRotate) % 360;
}
