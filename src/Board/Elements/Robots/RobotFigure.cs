using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Robots;

/// <summary>A tin robot: with an arrow if it walks down, with a propeller if up. Near its saucer it cheers.</summary>
internal sealed class RobotFigure(Robot robot) : Figure(robot)
{
    private const float BeamTime = 0.9f;

    private bool _laughs;
    private double _entered = double.MinValue;
    private double _taken = double.MaxValue;

    public override void OnAppeared()
    {
        _entered = Now;
        Holder.SetSiblingIndex(int.MaxValue);
        Stage.Hear("robotEnter");
    }

    public override void OnActed(int deed)
    {
        base.OnActed(deed);
        _laughs = robot.IsNearSaucer;
        if (_laughs)
            Stage.Hear("robotLaugh", delay: RobotCrew.StepTime);
    }

    public override float OnLeft()
    {
        if (Layers == 0)
            return 0;
        _taken = Now;
        return BeamTime;
    }

    public override void Draw(Brush brush)
    {
        var toCome = 1 - (float)Math.Clamp((Now - _entered) / RobotCrew.EntryTime, 0, 1);
        var taken = (float)Math.Clamp((Now - _taken) / BeamTime, 0, 1);
        var ahead = robot.Way == Direction.Up ? 1 : -1;
        var stride = SinceAct < RobotCrew.StepTime || toCome > 0 ? MathF.Sin(Time * 26) : 0;
        var at = new Vector2(0, ahead * (0.5f * taken - 1.6f * toCome * toCome));
        var (tilt, alpha) = (4 * stride, Math.Min(1, 4 - 4 * toCome));
        brush = brush.Scaled((1 + 0.6f * toCome) * (1 - taken * taken));
        var (leg, arm) = (Stage.Picture("creatures/robot-leg"), Stage.Picture("creatures/robot-arm"));
        brush.Part(leg, at + new Vector2(0, 0.06f * Math.Max(0, stride)), alpha: alpha);
        brush.Mirrored(leg, at + new Vector2(0, 0.06f * Math.Max(0, -stride)), alpha: alpha);
        var wave = _laughs ? -70 + 12 * MathF.Sin(Time * 12) : 15 * stride + 4 * MathF.Sin(Time * 2.5f);
        brush.Part(arm, at, turn: wave, alpha: alpha);
        brush.Mirrored(arm, at, turn: wave, alpha: alpha);
        if (robot.Way == Direction.Up)
            brush.Stretched(Stage.Picture("creatures/robot-up"), new(MathF.Cos(Time * (stride == 0 ? 5 : 30)), 1), at,
                alpha: alpha);
        else
            brush.Part(Stage.Picture("creatures/robot-down"), at - new Vector2(0, 0.012f * (1 + MathF.Sin(Time * 4))),
                alpha: alpha);
        brush.Part(Picture, at, turn: tilt, alpha: alpha);
        brush.Stretched(
            Stage.Picture(_laughs ? "creatures/robot-eyes-laugh" : "creatures/robot-eyes"),
            new(1, Time % 3.3f < 0.1f ? 0.1f : 1), at - new Vector2(0.008f * tilt, 0), tilt, alpha);
    }
}
