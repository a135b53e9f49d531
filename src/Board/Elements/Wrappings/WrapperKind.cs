using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Wrappings;

/// <summary>
/// Film around a piece, which keeps it out of all groups until a blast or a rainbow of its colour tears it.
/// </summary>
internal sealed class WrapperKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } =
    [
        .. Enumerable.Range(0, 3).Select(jelly =>
            new Form(SketchWords.OnJelly("wrapper", jelly)) { Cell = 41 - jelly, Jelly = jelly, HasPiece = true }),
    ];

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("WireCandyParticle", new(0.7, Sprays.Paper(9, Colour.Hex("#FFD3E8"), 3.4f)))];

    public override Element Make(Origin origin) => new Wrapper(origin);

    private sealed class Wrapper(Origin origin) : LayeredCover(origin)
    {
        private static readonly Traits Sealed = new(Fall.Stops, Hits.Direct | Hits.Rainbow) { LetsColourIn = true };

        private static readonly ElementLook Film = new("blocks/wrapper")
        {
            ShowsPiece = true,
            HitEffect = "WireCandyParticle",
            HitSounds = ["wireCandyBreak"],
            MostHeard = 1,
        };

        public override Traits Traits => Sealed;

        public override ElementLook Look => Film;
    }
}
