using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Birds;

/// <summary>The cell code of a bird's glass where no bird is: a cell that stays shut whatever hits it.</summary>
internal sealed class EmptyPaneKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("empty-pane") { Cell = 35, StopsForGood = true }];

    public override Element Make(Origin origin) => new EmptyPane(origin);

    private sealed class EmptyPane(Origin origin) : Element(origin)
    {
        private static readonly Traits Shut = new(Fall.Stops, Hits.None);
        private static readonly ElementLook Glass = new("creatures/bird-glass");

        public override Traits Traits => Shut;

        public override ElementLook Look => Glass;
    }
}
