/*
 * Draws a honeycomb and the number of pieces that it still needs. The comb's deeds drive it: the
 * index of a cell sends a piece flying to the sign and books Arrive for its landing, while Filled
 * starts the final shake. The number shown is the figure's own copy, which falls only when a piece
 * lands, so it runs behind the comb's Layers while pieces are in the air.
 */
using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Honeycombs;

/// <summary>Wax with honey in every cell, and a sign whose number goes down as the pieces arrive, one by one.</summary>
internal sealed class HoneycombFigure(Honeycomb comb) : BigFigure(comb)
{
    private const double FlightTime = 0.45;
    private const double Gap = 0.05;
    private const double LongestWait = 0.4;

    private readonly BlockManager _sign = comb.Cells[^1];
    private int _count = comb.Layers;
    private double _lastStart;
    /// <summary>
    /// A second before time 0, so that the first arrival makes its splash however early it comes.
    /// </summary>
    private double _arrived = -1;

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        _count--;
    }

    public override void OnActed(int deed)
    {
        if (deed == Honeycomb.Filled)
        {
            base.OnActed(deed);
            Stage.Play("objective_complete", Place + Spot(_sign));
            Stage.Hear("shapedHcDestroy", int.MaxValue);
            return;
        }

        var grid = comb.Level.Grid;
        // Flights start Gap apart, but never before now nor more than LongestWait ahead. Of many
        // pieces fed at time 100, the first starts at 100, the second at 100.05, the ninth at
        // 100.4, and all later ones at 100.4 with it.
        _lastStart = Math.Clamp(_lastStart + Gap, Now, Now + LongestWait);
        Stage.Fly(Stage.Picture("board/piece-?", (int)comb.Colour), grid.PlaceOf(grid.Cells[deed]), grid.PlaceOf(_sign),
            FlightTime, _lastStart - Now);
        // Waits out the delay and the flight, so that the number falls as the picture reaches the
        // sign: a piece held back for 0.1 seconds arrives after 0.55.
        comb.Level.After(_lastStart - Now + FlightTime, Arrive);
    }

    public override float OnLeft()
    {
        for (var i = 0; i < comb.Cells.Count; i++)
            Stage.Play("shaped_honey_break_?", Place + Spot(comb.Cells[i]), (int)comb.Colour);
        return base.OnLeft();
    }

    public override void Draw(Brush brush)
    {
        // OnActed hands only Filled to the base, so the flights of single pieces don't set off the
        // shake.
        var isFull = SinceAct < 10;
        if (isFull)
            brush = brush.Within(Matrix3x2.CreateTranslation(0.06f * MathF.Sin(SinceAct * 55), 0));
        var pulse = Bump((float)(Now - _arrived), 0.2f);
        brush.Part(Stage.Picture("creatures/comb-?", comb.Form.Variant));
        for (var i = 0; i < comb.Cells.Count; i++)
            brush.Part(Stage.Picture("creatures/comb-honey-?", (int)comb.Colour), Spot(comb.Cells[i]),
                1 - 0.1f * pulse);
        if (isFull)
            return;
        brush.Within(Matrix3x2.CreateTranslation(Spot(_sign)))
            .Left(_count, swell: 0.25f * pulse, colour: comb.Colour);
    }

    private void Arrive()
    {
        // many at once make one splash
        _count--;
        // A piece that lands less than 0.1 seconds after the last splash lowers the number and
        // does no more. _arrived moves only with a splash, so a long stream of pieces still
        // splashes now and then.
        if (Now - _arrived < 2 * Gap)
            return;
        _arrived = Now;
        var cell = comb.Level.Host.Effects.Pick(comb.Cells);
        Stage.Play("shaped_honey_splash_?", Place + Spot(cell), (int)comb.Colour);
        Stage.Hear("shapedHcCount", 8);
        Stage.Hear("shapedHcJellySplash");
    }
}
