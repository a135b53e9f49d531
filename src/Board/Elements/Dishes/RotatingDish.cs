using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Dishes;

/// <summary>
/// Has a biscuit in the middle of each side, which a group of its colour or a blast takes there. It turns a quarter
/// after each move. What is aimed at the dish takes a biscuit wherever it strikes.
/// </summary>
internal sealed class RotatingDish : BigObject
{
    public const int Slots = 4;
    public const float TurnTime = 0.5f;

    private const int Middle = 4;

    private static readonly int[] SlotCells = [1, 5, 7, 3];
    private static readonly Traits Served = new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct);

    private static readonly ElementLook Plate = new("kitchen/rotatingdish")
    {
        HitSounds = ["minePieceCut"],
        LeaveEffect = "rotating_plate_break",
        LeaveSound = "pieDishBreak",
    };

    private readonly PieceColour[] _biscuits;

    public RotatingDish(Origin origin, PieceColour[] biscuits)
        : base(origin)
    {
        _biscuits = [.. biscuits];
        Level.Crew<DishCrew>().RotatingDishes.Add(this);
    }

    /// <summary>Top, right, bottom and left; none where it is taken.</summary>
    public IReadOnlyList<PieceColour> Biscuits => _biscuits;

    public override Traits Traits => Served;

    public override ElementLook Look => Plate;

    public override bool LeavesWithOthers => true;

    public override bool Takes(in Hit hit) => base.Takes(hit)
        && (SlotAt(hit) >= 0 || hit.Source is HitSource.Hammer or HitSource.PanelRocket or HitSource.Rocket);

    public override void TakeHit(in Hit hit)
    {
        var slot = SlotAt(hit);
        if (slot < 0)
            slot = Level.Host.Rules.Pick([.. Enumerable.Range(0, Slots).Where(i => _biscuits[i] != PieceColour.None)]);
        _biscuits[slot] = PieceColour.None;
        Level.Score.AddScore(hit.IsDirect ? 1000 : 500);
        Count();
        LoseLayer(this);
    }

    // the chance does not come back soon
    public override double Worth(in Hit hit) => base.Worth(hit) * 1.5;

    public override double WorthNextMove(in Hit hit, bool isHitNow) => SlotAt(hit, turns: 1) < 0 ? 0 : Worth(hit);

    public override bool IsWorthRocket(BlockManager cell) => Layers > 0 && cell == Cells[Middle];

    public void Rotate()
    {
        var left = _biscuits[^1];
        Array.Copy(_biscuits, 0, _biscuits, 1, Slots - 1);
        _biscuits[0] = left;
        Act();
    }

    public override IEnumerator<Wait> Leave() => Vanish(0, points: 2500);

    public override void Hash(ref StateHash hash)
    {
        foreach (var colour in _biscuits)
            hash.Add((int)colour);
    }

    public override Figure MakeFigure() => new RotatingDishFigure(this);

    // the side on which this hit meets a biscuit after so many quarter turns, or -1
    private int SlotAt(in Hit hit, int turns = 0)
    {
        for (var slot = 0; slot < Slots; slot++)
        {
            var biscuit = _biscuits[(slot + Slots - turns) % Slots];
            if (Cells[SlotCells[slot]] == hit.Cell)
                return biscuit != PieceColour.None && (hit.IsDirect || biscuit == hit.Colour) ? slot : -1;
        }

        return -1;
    }
}
