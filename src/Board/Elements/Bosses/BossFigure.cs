/*
 * Draws the boss above the board and shows his throws. BossCrew's calls arrive as deeds and
 * throws: OnActed tells a wind-up from a hit in the face, and OnThrew sends the missile picture
 * along the path of the throw. Draw reads health, colours and dizziness from the boss in every
 * frame and keeps no copy of them.
 */
using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Bosses;

/// <summary>The boss, with his health on one side and his colours on the other.</summary>
internal sealed class BossFigure(Boss boss) : Figure(boss)
{
    private const float Size = 0.62f;

    private readonly int _number = boss.Plan.BossNo;

    /// <summary>
    /// Counted from the middle of the board: with 9 rows it is 4.5 + 0.62 = 5.12 up.
    /// </summary>
    private Vector2 Seat => new(0, boss.Level.Grid.Rows / 2f + Size);

    /// <summary>
    /// Deed 0 goes on to the base. A colour stops here and only splashes, so it doesn't set off the
    /// swing.
    /// </summary>
    public override void OnActed(int deed)
    {
        if (deed == 0)
        {
            base.OnActed(deed);
            return;
        }

        Stage.Play("boss_hit_splash_?", Seat, deed);
        Stage.Hear("collectPunch1", int.MaxValue);
    }

    public override void OnThrew(Throw thrown)
    {
        var (grid, missile) = (boss.Level.Grid, Stage.Picture("creatures/boss-missile"));
        // The boss's own missile has no starting cell and leaves from his seat; a splinter leaves
        // from the cell where the missile lands.
        var from = thrown.From is null ? Seat : grid.PlaceOf(thrown.From);
        Stage.Fly(missile, from, grid.PlaceOf(thrown.To), thrown.Seconds, thrown.Delay, thrown.Curve);
    }

    public override void Draw(Brush brush)
    {
        var seat = Seat - Place;
        brush.Part(Stage.Picture("creatures/boss-health"), seat + new Vector2(-1.75f, -0.25f));
        brush.Number(boss.Plan.Health, seat + new Vector2(-1.6f, -0.25f), 0.7f);
        for (var i = 0; i < boss.Plan.Colours.Length; i++)
            brush.Part(Stage.Picture("board/piece-?", (int)boss.Plan.Colours[i]),
                seat + new Vector2(1.2f + 0.6f * i, -0.25f), 0.55f);

        // Stretched from the fixed height -1, so he breathes upwards while his lower edge stays
        // put.
        var breath = Matrix3x2.CreateScale(1, 0.995f + 0.015f * MathF.Sin(Time * 2), new(0, -1));
        var body = brush.Within(breath * Matrix3x2.CreateScale(Size) * Matrix3x2.CreateTranslation(seat));
        // Half a sine wave: 0 at the start, 1 after 0.45 seconds and 0 again at 0.9.
        var swing = SinceAct < 0.9f ? MathF.Sin(SinceAct / 0.9f * MathF.PI) : 0;
        var isDizzy = boss.Dizziness > 0;
        body.Part(Stage.Picture("creatures/boss-?", _number));
        body.Part(Stage.Picture(isDizzy ? "creatures/boss-?-dizzy" : "creatures/boss-?-idle", _number));
        // The first boss has no hat picture to draw, and the second no arm.
        if (_number != 1)
            body.Part(Stage.Picture("creatures/boss-?-hat", _number), new(0, 0.1f * swing), turn: isDizzy ? 8 : 0);
        if (_number != 2)
            body.Part(Stage.Picture("creatures/boss-?-arm", _number), turn: -25 * swing);
        if (isDizzy)
            body.Part(Stage.Picture("creatures/boss-stars"),
                new(0.08f * MathF.Cos(Time * MathF.Tau), 0.03f * MathF.Sin(Time * MathF.Tau)));
    }
}
