using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Wrappings;

/// <summary>
/// Five crystals over a piece. A group beside them breaks one off, a blast or the hammer all at once.
/// </summary>
internal sealed class RockCandyKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("rock-candy") { Cell = 57, Layers = 5, HasPiece = true }];

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("rock_candy_5_layer",
            new(0.9, Sprays.Shards(11, Colour.Hex("#5FE0CC"), 4), Sprays.Sparks(5, Colour.White, 2.6f)))];

    public override Element Make(Origin origin) => new RockCandy(origin);

    private sealed class RockCandy(Origin origin) : LayeredCover(origin)
    {
        private static readonly ElementLook Crystals = new(ElementLook.Numbered("blocks/rock-candy-", 5))
        {
            HitEffect = "rock_candy_5_layer",
            HitSounds = ["Last_ICe_layer_brack", "Ice_crack_layer_1"],
        };

        public override ElementLook Look => Crystals;

        public override Figure MakeFigure() => new CrystalFigure(this);

        protected override void Broke(in Hit hit)
        {
            if (!hit.FromMove || hit.Source == HitSource.Hammer)
                Layers = 0;
        }
    }

    // it glints until the first hit
    private sealed class CrystalFigure(RockCandy candy) : Figure(candy)
    {
        private const float GlintTime = 1.2f;

        public override void Draw(Brush brush)
        {
            base.Draw(brush);
            var glint = MathF.Sin(Time / GlintTime * MathF.PI);
            if (Layers == Element.Form.Layers && glint > 0)
                brush.Part(Stage.Picture("blocks/rock-candy-shine"), alpha: glint);
        }
    }
}
