using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.HoneyJars;

/// <summary>The lid lifts for the pieces that fly in, and the number falls as each one lands.</summary>
internal sealed class HoneyJarFigure(HoneyJar jar) : Figure(jar)
{
    private const double Gap = 0.05;
    private const double LongestWait = 0.4;
    private const float LidTime = 0.12f;

    private static readonly string[] Plops = ElementLook.Numbered("honeyCombCandyCollect", 5);

    private int _shown = jar.Left;
    private int _flying;
    private int _landed;
    private double _opened;
    private double _lastLanding = -1;

    public override void OnActed(int deed)
    {
        if (deed == HoneyJar.Shakes)
        {
            Holder.Make(Gesture.Tremble, 0.2f);
            return;
        }

        if (_flying == 0)
        {
            (_opened, _landed) = (Now, 0);
            Stage.Hear("LidOpenSound");
        }

        var grid = Element.Level.Grid;
        var piece = Stage.Picture(
            Element.Colour == PieceColour.Pink ? "icons/order-piece-?" : "board/piece-?", (int)Element.Colour);
        Stage.FlyInto(
            this, piece, grid.PlaceOf(grid.Cells[deed]), Curves.SlerpTest9, Math.Min(LongestWait, _flying++ * Gap));
    }

    public override void OnReached()
    {
        (_flying, _shown, _lastLanding) = (_flying - 1, _shown - 1, Now);
        if (_landed == 0)
            Stage.Play("honey_splash_?", Place + new Vector2(0, 0.3f), (int)Element.Colour);
        Stage.Hear(Plops[_landed++ % Plops.Length], int.MaxValue);
    }

    public override float OnLeft()
    {
        Stage.Shake(0.08f, 0.25);
        return base.OnLeft();
    }

    public override void Draw(Brush brush)
    {
        var since = (float)(Now - _lastLanding);
        var gulp = Math.Max(0, 1 - since / 0.18f);
        var open = Math.Clamp(_flying > 0 ? (float)(Now - _opened) / LidTime : 2 - since / LidTime, 0, 1);
        // now and then the lid rattles by itself
        var rattle = Time % 5 < 0.4f ? 5 * MathF.Abs(MathF.Sin(Time % 5 * MathF.Tau / 0.4f)) : 0;
        brush.Part(Picture, scale: 1 + 0.07f * gulp);
        brush.Part(Stage.Picture("blocks/honey-jar-lid"), new(0, 0.05f * gulp), turn: -Math.Max(25 * open, rattle));
        if (_shown > 0)
            brush.Left(_shown, swell: 0.3f * gulp, colour: Element.Colour);
    }
}
