using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Nuts;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Counters;

/// <summary>The dough that a counter leaves on cells. Its two layers count as nuts.</summary>
internal sealed class BlastLayerKind : ElementKind
{
    public static readonly Form Dough = new("blast-layer") { Seat = Seat.Cover, Layers = 2 };

    public override IReadOnlyList<Form> Forms { get; } = [Dough];

    public override GoalKind Goal => CoconutKind.Nuts;

    public override Element Make(Origin origin) => new BlastLayer(origin);

    private sealed class BlastLayer(Origin origin) : LayeredCover(origin)
    {
        private static readonly ElementLook Risen = new(ElementLook.Numbered("blocks/counter-cover-", 2))
        {
            HitEffect = "count&blast-layer_1",
            HitSounds = ["breadBreak"],
        };

        public override ElementLook Look => Risen;

        protected override void Broke(in Hit hit) => Count();
    }
}
