using System.Numerics;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.TinMachines;

/// <summary>The worm blinks in its tin, glows while it is angry, and ducks and jumps to shoot.</summary>
internal sealed class TinMachineFigure(TinMachine machine) : Figure(machine)
{
    private const float DuckTime = 0.35f;
    private const float JumpTime = 0.5f;
    private const float LongestGrudge = 1.5f;

    private bool _isAngry;

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        _isAngry = machine.IsAngry;
        Stage.Hear(_isAngry ? "pinkWormAngry" : "pinkWormAngry2");
    }

    public override void OnActed(int deed)
    {
        base.OnActed(deed);
        Stage.Hear("pinkWormJump", delay: 0.5);
        Stage.Hear("pinkWormThrow", delay: 0.6);
        Stage.Hear("pinkWormLaugh", delay: 0.6);
    }

    public override void Draw(Brush brush)
    {
        // the second hit has calmed it for the rules, but it is seen to rage until it has shot
        var rages = _isAngry || SinceAct < DuckTime + JumpTime || SinceHit < Math.Min(SinceAct, LongestGrudge);
        var height = SinceAct < DuckTime ? -0.1f * MathF.Sin(SinceAct / DuckTime * MathF.PI)
            : 0.24f * MathF.Sin(Math.Min(1, (SinceAct - DuckTime) / JumpTime) * MathF.PI);
        var place = new Vector2(rages ? 0.008f * MathF.Sin(Time * 45) : 0, height + 0.015f * MathF.Sin(Time * 2.6f));
        if (rages)
            brush.Part(Stage.Picture("kitchen/tinmachine-glow"), scale: 1.1f + 0.08f * MathF.Sin(Time * 7));
        brush.Part(Stage.Picture("kitchen/tinmachine-back"));
        brush.Part(Picture, place);
        brush.Part(Stage.Picture(Time % 3.4f < 0.12f ? "kitchen/tinmachine-blink" : "kitchen/tinmachine-eyes"), place);
        brush.Part(Stage.Picture(rages ? "kitchen/tinmachine-angry" : "kitchen/tinmachine-calm"), place);
        brush.Part(Stage.Picture("kitchen/tinmachine-front"));
    }
}
