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

    private Vector2 Start =>
        robot.Way == Direction.Up ? Corner : new(Place.X, robot.Level.Grid.Rows / 2f + 1);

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
        var scale = (1 + toCome) * (1 - taken * taken);
        var at = new Vector2(0, ahead * 0.5f * taken);
        if (toCome > 0)
            at += (Start - Place) * (1 - MathF.Pow(1 - toCome, 3)) / scale;
        var tilt = 4 * stride;
        brush = brush.Scaled(scale);
        var (leg, arm) = (Stage.Picture("creatures/robot-leg"), Stage.Picture("creatures/robot-arm"));
        brush.Part(leg, at + new Vector2(0, 0.06f * Math.Max(0, stride)));
        brush.Mirrored(leg, at + new Vector2(0, 0.06f * Math.Max(0, -stride)));
        var wave = _laughs ? -70 + 12 * MathF.Sin(Time * 12) : 15 * stride + 4 * MathF.Sin(Time * 2.5f);
        brush.Part(arm, at, turn: wave);
        brush.Mirrored(arm, at, turn: wave);
        if (robot.Way == Direction.Up)
            brush.Stretched(Stage.Picture("creatures/robot-up"), new(MathF.Cos(Time * (stride == 0 ? 5 : 30)), 1), at);
        else
            brush.Part(Stage.Picture("creatures/robot-down"), at - new Vector2(0, 0.012f * (1 + MathF.Sin(Time * 4))));
        brush.Part(Picture, at, turn: tilt);
        brush.Stretched(
            Stage.Picture(_laughs ? "creatures/robot-eyes-laugh" : "creatures/robot-eyes"),
            new(1, Time % 3.3f < 0.1f ? 0.1f : 1), at - new Vector2(0.008f * tilt, 0), tilt);
    }
}
