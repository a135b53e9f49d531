/*
 * Adds the tray's score, goal and drawing to ColourSet, which empties a slot, acts and then calls
 * Took. Unlike a jug, it collects for each sweet and not once at the end. The figure remembers the
 * slot and colour from OnActed, so that OnCollected can send that sweet off from its hollow.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.ColourSets;

/// <summary>A tray whose sweets fly to the goal one by one. It breaks when it is empty.</summary>
internal sealed class Mold(Origin origin, PieceColour[] colours) : ColourSet(origin, colours)
{
    private static readonly ElementLook Tray = new("blocks/mold")
    {
        ActSound = "gumballMachineOpen",
        LeaveEffect = "gumball_machine_blast",
        LeaveSound = "gumballMachineBlast",
        MostHeard = 2,
    };

    public override ElementLook Look => Tray;

    public override Figure MakeFigure() => new MoldFigure(this);

    protected override void Took(in Hit hit)
    {
        // Layers no longer includes the sweet just taken, so the last one brings 5500 in all.
        Level.Score.AddScore(Layers > 0 ? 500 : 500 + 5000);
        Collect();
    }

    private sealed class MoldFigure(Mold mold) : Figure(mold)
    {
        private const string Sweet = "blocks/mold-sweet-?";
        private const float Beat = 3;
        private const float FlipTime = 0.8f;

        private static readonly Vector2 Gleam = new(-0.07f, 0.07f);
        private static readonly Vector2 CoinSeat = new(0.152f, -0.4f);

        /// <summary>
        /// A copy, as the tray's own slot is empty by the time the figure hears of the act.
        /// </summary>
        private readonly PieceColour[] _seen = [.. mold.Slots];
        private (int Slot, int Colour) _taken;

        public override void OnActed(int deed)
        {
            base.OnActed(deed);
            // Kept before the slot is cleared in the next step; OnCollected and the burst below
            // both need the colour.
            _taken = (deed, (int)_seen[deed]);
            _seen[deed] = PieceColour.None;
            Stage.Play("gumball_release_?", Place + Hollow(deed), _taken.Colour);
        }

        public override void OnCollected(GoalKind goal) =>
            Stage.FlyToGoal(Stage.Picture(Sweet, _taken.Colour), Place + Hollow(_taken.Slot), goal);

        // by turns a light runs over the tray and its sweets, and its coin jumps
        public override void Draw(Brush brush)
        {
            // Six seconds make a round: the light has the first three and the coin the rest.
            var (isLit, age) = (Time % (2 * Beat) < Beat, Time % Beat);
            brush.Part(Picture);
            for (var slot = 0; slot < _seen.Length; slot++)
            {
                if (_seen[slot] == PieceColour.None)
                    continue;
                // Each sweet shines for a quarter of a second on either side of its peak, and the
                // peak comes later by column and row: at 0.25 seconds for slot 0 and 0.875 for
                // slot 5.
                var light = isLit ? Math.Max(0, 1 - MathF.Abs(age * 4 - slot % 3 - slot / 3 * 0.5f - 1)) : 0;
                brush.Part(Stage.Picture(Sweet, (int)_seen[slot]), Hollow(slot), 0.43f + 0.04f * light);
                if (light > 0)
                    brush.Part(Stage.Picture("effects/spark"), Hollow(slot) + Gleam, 0.26f * light, 40 * age);
            }

            // Stops at 1 after 0.8 seconds, so the coin rests for what is left of its turn.
            var flip = isLit ? 0 : Math.Min(1, age / FlipTime);
            // An arch: 0 at both ends and 1 halfway.
            var jump = 4 * flip * (1 - flip);
            // The cosine narrows and mirrors the coin for two whole turns, and is 1 at both ends,
            // so the coin rests facing front. Its size goes from 0.2 to 0.32 at the top.
            var stretch = new Vector2(MathF.Cos(2 * flip * MathF.Tau), 1) * (0.2f + 0.12f * jump);
            brush.Stretched(Stage.Picture("blocks/mold-coin"), stretch, CoinSeat + new Vector2(0, 0.4f * jump));
        }

        /// <summary>
        /// Two rows of three: slot 4 is in the middle of the lower one, at (0, -0.172). There is
        /// room for six, as slot 6 would fall on slot 3.
        /// </summary>
        private static Vector2 Hollow(int slot) => new((slot % 3 - 1) * 0.305f, slot < 3 ? 0.234f : -0.172f);
    }
}
