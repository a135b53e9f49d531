/*
 * Keeps the moves left for one counter, and draws it as a bowl whose dough stands higher the lower
 * the count is. CounterCrew calls CountDown and removes those for which it answers true, while a
 * hit removes the counter at once through TakeHit. Look, Number, Worth and the figure all read the
 * same count, so they change with it.
 */
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Counters;

/// <summary>
/// A bowl of dough that rises with each move and runs over at 0. Only a hit on its own cell takes it away.
/// </summary>
internal sealed class Counter(Origin origin) : Element(origin)
{
    private static readonly Traits Rising = new(Fall.Falls, Hits.Direct) { CanBePushed = true };

    private static readonly ElementLook Bowl = new("blocks/counter-block-bowl")
    {
        ActSound = "counterTick",
        LeaveEffect = "count&blast_disable",
        LeaveSound = "counterDisable",
    };

    private static readonly ElementLook Burst =
        Bowl with { LeaveEffect = "count&blast-layer_blast", LeaveSound = "counterBlast" };

    private int _movesLeft = origin.Take(origin.Level.Document.Plan<CounterPlan>()?.Counts, 5);
    private bool _isNew = origin.IsDropped;

    public override Traits Traits => Rising;

    /// <summary>
    /// Removal at a count above 0 uses the calm leave effect. Once the count is 0, the same removal
    /// bursts.
    /// </summary>
    public override ElementLook Look => _movesLeft > 0 ? Bowl : Burst;

    public override int? Number => _movesLeft;

    public override void TakeHit(in Hit hit) => Remove();

    /// <summary>
    /// Grows as time runs out: 3 moves left add 2, the last one adds 6. Max keeps a count of 0 from
    /// dividing by zero.
    /// </summary>
    public override double Worth(in Hit hit) => GoalStep + 6.0 / Math.Max(1, _movesLeft);

    /// <summary>
    /// Packs both fields into one number without clashes: 3 left gives 6, or 7 while it is new.
    /// </summary>
    public override void Hash(ref StateHash hash) => hash.Add(_movesLeft * 2 + (_isNew ? 1 : 0));

    /// <summary>The move in which it dropped in does not count.</summary>
    /// <returns>Whether its time is up.</returns>
    public bool CountDown()
    {
        // The assignment yields false, so the first call only clears the mark and leaves the count
        // alone.
        if (_isNew)
            return _isNew = false;
        _movesLeft--;
        Act();
        return _movesLeft <= 0;
    }

    public override Figure MakeFigure() => new BowlFigure(this);

    private sealed class BowlFigure(Counter counter) : Figure(counter)
    {
        public override void OnActed(int deed)
        {
            base.OnActed(deed);
            Holder.Make(Number > 0 ? Gesture.Land : Gesture.Tremble);
        }

        public override void Draw(Brush brush)
        {
            var left = Number ?? 0;
            // The dough is scaled 0.82 at 5 or more, 1.06 at 1 and 1.12 at 0, where it swells by
            // up to 0.4 more.
            var risen = 1.12f - 0.06f * Math.Clamp(left, 0, 5) + (left <= 0 ? Math.Min(0.4f, SinceAct) : 0);
            var tremble = left <= 1 ? 3 * MathF.Sin(Time * 40) : 0;
            brush.Part(Stage.Picture("blocks/counter-block-dough"), scale: risen, turn: tremble);
            brush.Part(Picture);
            brush.Left(left, swell: Math.Max(0, 0.4f - SinceAct));
        }
    }
}
