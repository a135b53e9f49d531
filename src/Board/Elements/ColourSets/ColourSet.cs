using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.ColourSets;

/// <summary>
/// Holds up its column and wants each of its colours once: a group beside it takes its own, a direct hit the first that
/// is left.
/// </summary>
internal abstract class ColourSet : Element
{
    private static readonly Traits Standing =
        new(Fall.Stops, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true, CanBeCovered = true };

    private readonly PieceColour[] _slots;

    protected ColourSet(Origin origin, PieceColour[] colours)
        : base(origin) => (_slots, Layers) = (colours, colours.Length);

    /// <summary>The colour in each of its places; none where it was taken.</summary>
    public IReadOnlyList<PieceColour> Slots => _slots;

    public override Traits Traits => Standing;

    public override bool Takes(in Hit hit) => base.Takes(hit) && SlotFor(hit) >= 0;

    public sealed override void TakeHit(in Hit hit)
    {
        var slot = SlotFor(hit);
        _slots[slot] = PieceColour.None;
        Layers--;
        Act(slot);
        Took(hit);
        if (Layers == 0)
            Remove();
    }

    public override double Worth(in Hit hit) => IsWanted ? 1.5 * GoalStep : 1.5;

    public override void Hash(ref StateHash hash)
    {
        foreach (var colour in _slots)
            hash.Add((int)colour);
    }

    /// <summary>Scores and counts for a colour that is out already.</summary>
    protected abstract void Took(in Hit hit);

    private int SlotFor(in Hit hit)
    {
        for (var slot = 0; slot < _slots.Length; slot++)
        {
            if (_slots[slot] != PieceColour.None && (hit.IsDirect || _slots[slot] == hit.Colour))
                return slot;
        }

        return -1;
    }
}
