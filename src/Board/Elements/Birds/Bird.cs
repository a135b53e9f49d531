/*
 * Keeps the state and rules of one glazed bird. Seated gives it one layer for each cell, Takes
 * filters the hits, and TakeHit turns an accepted hit into a cracked or a broken pane. PaneFor
 * picks the pane, and one layer goes with it. BirdFigure reads the outcome back through Glass, so
 * _cracked and _broken must be up to date before the figure looks.
 */
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Birds;

/// <summary>Sits behind a pane for each of its cells, and flies to its goal when the last one is broken.</summary>
internal sealed class Bird : BigObject
{
    private const double FarewellTime = 2.2;

    private static readonly Traits SingleGlass =
        new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct) { EndsLines = true, ShieldsCorners = true };

    private static readonly Traits DoubleGlass = SingleGlass with { HitOnce = HitOnce.ACell };

    private static readonly ElementLook Boxed =
        new() { HitSounds = ["BirdPlasticBoxBreak"], LeaveEffect = "bird_box_break" };

    private static readonly ElementLook BehindPieces = Boxed with { Layer = FigureLayer.Floor };

    private readonly BirdPlan _plan;
    /// <summary>
    /// Used with double glass only. A cell in here but not in _broken has one layer left.
    /// </summary>
    private CellSet _cracked;
    private CellSet _broken;

    public Bird(Origin origin, BirdPlan plan)
        : base(origin)
    {
        _plan = plan;
        (Type, IsFlipped) = plan.Birds[origin.Index!.Value];
    }

    /// <summary>Its picture, from 1 to 15.</summary>
    public int Type { get; }

    public bool IsFlipped { get; }

    public override Traits Traits => _plan.DoubleLayer ? DoubleGlass : SingleGlass;

    public override ElementLook Look => IsFilled ? BehindPieces : Boxed;

    private bool IsFilled => _plan is { DoubleLayer: true, FillPrincess: true };

    /// <summary>The layers of glass on one of its cells.</summary>
    public int Glass(BlockManager cell) =>
        _broken.Contains(cell) ? 0 : _plan.DoubleLayer && !_cracked.Contains(cell) ? 2 : 1;

    /// <summary>
    /// A 2x2 bird starts with 4 layers, so it goes after 4 hits on single glass, or after 8 on
    /// double glass, two for each cell.
    /// </summary>
    public override void Seated() => Layers = Cells.Count;

    /// <summary>
    /// With double glass a broken cell refuses further hits, so PaneFor then finds the struck pane
    /// itself. With single glass it still accepts them, and they break another pane.
    /// </summary>
    public override bool Takes(in Hit hit) =>
        base.Takes(hit) && !(_plan.DoubleLayer && _broken.Contains(hit.Cell)) && !IsBehindStruckWire(hit.Cell);

    public override void TakeHit(in Hit hit)
    {
        // Add is true only the first time, so the first hit on a double pane cracks it and costs
        // no layer.
        if (_plan.DoubleLayer && _cracked.Add(hit.Cell))
            return;
        var pane = PaneFor(hit.Cell);
        _broken.Add(pane);
        if (IsFilled)
            Level.Changes.Uncover(this, pane);
        LoseLayer(this);
    }

    public override bool ShieldsCornerAt(BlockManager cell) => !_broken.Contains(cell);

    public override bool IsWorthRocket(BlockManager cell) => Takes(new Hit(HitSource.Rocket) { Cell = cell });

    public override IEnumerator<Wait> Leave()
    {
        // Asked before Collect, so that the length of the farewell rests on the goal as it stood
        // before this bird was counted.
        var isAskedFor = IsWanted;
        Collect();
        return Vanish(isAskedFor ? FarewellTime : 0);
    }

    /// <summary>
    /// Glass folds both sets into one number for each cell, from 0 to 2, in the order of Cells.
    /// </summary>
    public override void Hash(ref StateHash hash)
    {
        foreach (var cell in Cells)
            hash.Add(Glass(cell));
    }

    public override Figure MakeFigure() => new BirdFigure(this);

    // the struck cell's own, else one beside it, else any
    private BlockManager PaneFor(BlockManager struck)
    {
        if (!_broken.Contains(struck))
            return struck;
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (struck[side] is { } next && next.Cover == this && !_broken.Contains(next))
                return next;
        }

        // Needs at least one whole pane, which holds while a layer is left. The choice alters the
        // board, so it draws from Host.Rules, while the figure draws from Host.Effects.
        return Level.Host.Rules.Pick([.. Cells.Where(cell => !_broken.Contains(cell))]);
    }

    // the wire has taken the blow
    private bool IsBehindStruckWire(BlockManager cell)
    {
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (cell.Wire(side) is { IsBreakable: true } wire && wire.HitIn == Level.Cycle)
                return true;
        }

        return false;
    }
}
