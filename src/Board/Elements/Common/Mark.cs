using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>Lies on a cell only to be seen.</summary>
internal class Mark(Origin origin, ElementLook look) : Element(origin)
{
    private static readonly Traits Lying = new(Fall.IsPassed, Hits.None);

    public override Traits Traits => Lying;

    public override ElementLook Look => look;
}
