using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.BoxLockers;

/// <summary>Wobbling jellies behind doors that open and shut again, or under snow that sinks.</summary>
internal sealed class BoxLockerFigure(BoxLocker locker) : BigFigure(locker)
{
    private const string Jelly = "kitchen/boxlocker-jelly-?";
    private const float Size = 0.78f;
    private const int Shut = 5;
    private const int HalfOpen = 4;

    private static readonly Vector2[] OnShelves = [new(78, 22), new(28, 117), new(128, 117)];
    private static readonly Vector2[] InSnow = [new(78, 36), new(10, 48), new(146, 48)];

    private readonly bool _isBowl = locker.Form == BoxLockerKind.SnowBowl;

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        if (Layers >= BoxLocker.Jellies)
            Show("box_locker_open", null);
    }

    public override void OnCollected(GoalKind goal) => Stage.FlyToGoal(
        Stage.Picture(Jelly, (int)locker.Colour), Place + JellyAt(BoxLocker.Jellies - 1 - Layers), goal);

    public override void Draw(Brush brush)
    {
        brush.Part(Stage.Picture(_isBowl ? "kitchen/snowbowl-back" : "kitchen/boxlocker"));
        for (var i = Math.Max(0, BoxLocker.Jellies - Layers); Layers < Shut && i < BoxLocker.Jellies; i++)
        {
            var wobble = (0.02f + 0.12f * Bump(SinceHit, 0.6f)) * MathF.Sin(Time * (SinceHit < 0.6f ? 20 : 4) + i * 2);
            Portion(brush, Stage.Picture(Jelly, (int)locker.Colour), JellyAt(i), Size, wobble);
        }

        if (_isBowl)
            DrawSnow(brush);
        else
            DrawDoors(brush);
    }

    private Vector2 JellyAt(int number) => Spot((_isBowl ? InSnow : OnShelves)[number], Size);

    private void DrawDoors(Brush brush) => brush.Part(Stage.Picture(
        Layers == Shut || (Layers == 0 && SinceAct is > 0.35f and < 10) ? "kitchen/boxlocker-closed"
        : Layers == HalfOpen || (Layers == 0 && SinceAct is > 0.2f and < 10) ? "kitchen/boxlocker-half"
        : "kitchen/boxlocker-open"));

    private void DrawSnow(Brush brush)
    {
        DrawHeap(brush, "kitchen/snowbowl-half", HalfOpen);
        DrawHeap(brush, "kitchen/snowbowl-closed", Shut);
        brush.Part(Stage.Picture("kitchen/snowbowl"));
    }

    private void DrawHeap(Brush brush, string name, int layer)
    {
        var height = Layers >= layer ? 1 : Layers == layer - 1 ? 1 - Progress(SinceHit, 0, 0.35f) : 0;
        if (height > 0)
            brush.Within(Matrix3x2.CreateScale(1, height, Spot(new Vector2(128, 152)))).Part(Stage.Picture(name));
    }
}
